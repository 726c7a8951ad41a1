import { isWeb } from "../../device/platform/platform";
import { appLinks } from "../../foundation/appLinks";

/**
 * The props of a `Touchable` that leads to a path of the app. In browsers it is a link, which opens in another tab and can
 * be copied. A plain press still goes to `onPress`.
 */
export const linkTo = (path: string): { role: "link" | "button" } =>
  isWeb ? ({ role: "link", href: path } as { role: "link" }) : { role: "button" };

/** The same for a screen that its name is enough for, or for a home's tab. Without an address, it stays a button. */
export function linkToScreen(screen: string, home?: string): ReturnType<typeof linkTo> {
  const path = appLinks.pathTo(screen, home);
  return path ? linkTo(path) : { role: "button" };
}
