import { createStore } from "zustand/vanilla";
import { isMobileBrowser } from "../device/platform/platform";

/**
 * The height of the invitation to install the app, which phones' browsers show above every screen. It loads after the
 * first screen, which leaves it its usual height until then.
 */
export const invitationHeight = createStore<number>(() => (isMobileBrowser() ? 61 : 0));
