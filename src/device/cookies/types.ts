export type CookieOptions = { maxAgeSeconds?: number; domain?: string; sameSite?: "Lax" | "None" | "Strict" };

/** The page's cookies. Phones have none: reading gives nothing there, writing does nothing. */
export type Cookies = {
  get(name: string): string | undefined;
  /** Lasts 14 days unless told otherwise. */
  set(name: string, value: string, options?: CookieOptions): void;
};
