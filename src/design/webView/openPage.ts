import { links } from "../../device/links/links";
import { isWeb } from "../../device/platform/platform";

type Page = { uri: string; title?: string };

/**
 * Opens a web page for a press, over the app. Many pages refuse to be shown inside another, so a browser opens a tab. Where
 * it won't, the screen offers the link.
 */
export function openPage({ navigate }: { navigate: (screen: "ModalWebView", page: Page) => void }, page: Page) {
  const showInside = () => navigate("ModalWebView", page);
  if (isWeb) links.open(page.uri).catch(showInside);
  else showInside();
}
