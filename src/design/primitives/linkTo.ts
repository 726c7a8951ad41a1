import { isWeb } from "../../device/platform/platform";

/**
 * The props of a `Touchable` that leads to a path of the app. In browsers it is a link, which opens in another tab and can
 * be copied. A plain press still goes to `onPress`.
 */
export const linkTo = (path: string): { role: "link" | "button" } =>
  isWeb ? ({ role: "link", href: path } as { role: "link" }) : { role: "button" };
