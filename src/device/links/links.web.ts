import type { Links } from "./types";

const isPage = (address: string) => /^https?:/i.test(address);
/** Browsers open these in other apps. A "javascript:" address would run in the window. */
const isForOtherApp = (address: string) => /^(tel|sms|mailto):/i.test(address);

/** Must be read at start-up, because the address changes with the screens. */
const launchLink = location.href;

export const links: Links = {
  async open(address) {
    if (isForOtherApp(address)) location.assign(address);
    else if (!isPage(address)) throw new Error("A browser can't open this address");
    else {
      const tab = window.open(address, "_blank");
      if (!tab) throw new Error("The browser refused to open a tab");
      tab.opener = null;
    }
  },
  canOpen: async (address) => isPage(address) || isForOtherApp(address),
  openSettings: async () => {},
  getLaunchLink: async () => launchLink,
  onLink: () => () => {},
  leaveTo(address, { keepsScreenInHistory = true } = {}) {
    if (!isPage(address)) throw new Error("Not the address of a page");
    if (keepsScreenInHistory) location.assign(address);
    else location.replace(address);
  },
};
