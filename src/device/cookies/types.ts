export type CookieOptions = { maxAgeSeconds?: number; domain?: string; sameSite?: "Lax" | "None" | "Strict" };

/** The page's cookies. The app has none on phones: reading gives nothing there, writing does nothing. */
export type Cookies = {
  get(name: string): string | undefined;
  /** Lasts 14 days unless told otherwise. */
  set(name: string, value: string, options?: CookieOptions): void;
  /** Has web views forget who was signed in on their pages. In a browser that is its user's affair. */
  clearWebViews(): Promise<void>;
};
