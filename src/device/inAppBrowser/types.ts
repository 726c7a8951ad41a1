/**
 * Opens a page of another site in a browser over the app. When it closes, returns whether the page has redirected to
 * the app. The web client opens a tab instead, and returns false at once.
 */
export type OpenBrowserSession = (address: string) => Promise<boolean>;
