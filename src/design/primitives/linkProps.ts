import { isWeb } from "../../device/platform/platform";
import { appLinks } from "../../foundation/appLinks";

/**
 * Returns props for a `Touchable` that leads to a path of the app or, with `rel` "external", to another site's page. In
 * browsers they make it a link, which can be copied or opened in another tab. A plain press still calls `onPress`.
 */
export const linkProps = (address: string, rel?: "external"): { role: "link" | "button" } =>
  // React Native's types lack `href` and `hrefAttrs`, which only browsers use.
  isWeb ? ({ role: "link", href: address, hrefAttrs: { rel } } as { role: "link" }) : { role: "button" };

/**
 * Like `linkProps`, for a screen that needs no params. `parentScreen` is the screen whose nested navigator contains it,
 * like the home screen of a tab. Without a path, the result is a button.
 */
export function screenLinkProps(screen: string, parentScreen?: string): ReturnType<typeof linkProps> {
  const path = appLinks.pathTo(screen, parentScreen);
  return path ? linkProps(path) : { role: "button" };
}
