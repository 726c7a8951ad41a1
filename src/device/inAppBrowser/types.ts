/**
 * Opens a page of another site over the app, in a browser that shares no cookies with the system's. Answers, when it
 * closes, whether the page came to its end. The web client opens a tab, of which it hears nothing more.
 */
export type OpenBrowserSession = (address: string) => Promise<boolean>;
