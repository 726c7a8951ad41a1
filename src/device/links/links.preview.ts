import { isAndroid } from "../platform/platform";
import { record } from "../recorder/recorder";
import { canOpenApp, requireAppFor } from "../simulatedPhone/appsForLinks";
import { phone } from "../simulatedPhone/phone";
import type { Links } from "./types";

const thisPhone = () => ({ isAndroid, otherApps: phone.get().otherApps });

async function open(address: string) {
  requireAppFor(thisPhone(), address);
  record("links", "open", address);
  if (/^https?:/i.test(address)) globalThis.window?.open?.(address, "_blank", "noopener");
}

export const links: Links = {
  open,
  canOpen: async (address) => canOpenApp(thisPhone(), address),
  openSettings: async () => record("links", "openSettings"),
  getLaunchLink: async () => phone.get().launchLink,
  onLink: phone.links.listen,
  leaveTo: (address) => void open(address), // as on phones: only the web client leaves its page
};
