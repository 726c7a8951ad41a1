export type CookieOptions = { maxAgeSeconds?: number; domain?: string; sameSite?: "Lax" | "None" | "Strict" };

/** The page's cookies. On phones the app has none: `get` returns undefined and `set` does nothing. */
export type Cookies = {
  get(name: string): string | undefined;
  /** The cookie lasts 14 days by default. */
  set(name: string, value: string, options?: CookieOptions): void;
  /** Deletes the cookies of web views, so that their pages sign the user out. Does nothing in browsers. */
  clearWebViews(): Promise<void>;
};
