import type { Links } from "./types";

const isPage = (address: string) => /^https?:/i.test(address);
/** What a browser hands to the system. Anything else, as "javascript:", must not come near the window. */
const isHandedOn = (address: string) => /^(tel|sms|mailto):/i.test(address);

/** The address follows the screens from here on. */
const launchLink = location.href;

export const links: Links = {
  async open(address) {
    if (isHandedOn(address)) location.assign(address);
    else if (!isPage(address)) throw new Error("A browser can't open this address");
    else {
      const tab = window.open(address, "_blank");
      if (!tab) throw new Error("The browser refused to open a tab");
      tab.opener = null;
    }
  },
  canOpen: async (address) => isPage(address) || isHandedOn(address),
  openSettings: async () => {},
  getLaunchLink: async () => launchLink,
  onLink: () => () => {},
  leaveTo(address, { isReturnedTo = true } = {}) {
    if (!isPage(address)) throw new Error("Not the address of a page");
    if (isReturnedTo) location.assign(address);
    else location.replace(address);
  },
};
