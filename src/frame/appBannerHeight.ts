import { createStore } from "zustand/vanilla";
import { isMobileBrowser } from "../device/platform/platform";

/**
 * The height of the banner that invites users of phones' browsers to install the app, above every screen. Until the
 * banner has loaded, this is its usual height.
 */
export const appBannerHeight = createStore<number>(() => (isMobileBrowser() ? 61 : 0));
