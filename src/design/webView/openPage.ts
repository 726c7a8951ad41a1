import { links } from "../../device/links/links";
import { isWeb } from "../../device/platform/platform";

type Page = { uri: string; title?: string };

/**
 * Opens a web page over the app. Browsers open a tab instead, because many pages can't be embedded. If the tab is
 * blocked, `ModalWebView` opens.
 */
export function openPage({ navigate }: { navigate: (screen: "ModalWebView", page: Page) => void }, page: Page) {
  const openModal = () => navigate("ModalWebView", page);
  if (isWeb) links.open(page.uri).catch(openModal);
  else openModal();
}
