/** The name of the frame in which a browser shows a web view's page. */
export const frameName = "web-view";

/** Whether a page in one of the app's own web views has loaded this copy of the app, as payment pages do when they return to it. */
export const isInWebView = () => globalThis.window?.name === frameName && window.parent !== window;
