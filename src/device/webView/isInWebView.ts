import { frameName } from "./parts/frameName";

/**
 * Whether this very app was loaded by a page in one of its web views, as payment pages do when they lead back to it.
 * The app around it takes the address over; this one must not start and follow it a second time.
 */
export const isInWebView = () => globalThis.window?.name === frameName && window.parent !== window;
