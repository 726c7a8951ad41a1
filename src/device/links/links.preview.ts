import { record } from "../recorder/recorder";
import { phone } from "../simulatedPhone/phone";
import type { Links } from "./types";

async function open(address: string) {
  record("links", "open", address);
  if (/^https?:/i.test(address)) globalThis.window?.open?.(address, "_blank", "noopener");
}

export const links: Links = {
  open,
  // No app on this phone takes intent links.
  canOpen: async (address) => !address.startsWith("intent:"),
  openSettings: async () => record("links", "openSettings"),
  getLaunchLink: async () => phone.get().launchLink,
  onLink: phone.links.listen,
  leaveTo: (address) => void open(address),
};
