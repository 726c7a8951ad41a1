import type { Cookies } from "./types";

const TWO_WEEKS_IN_SECONDS = 14 * 24 * 60 * 60;

export const cookies: Cookies = {
  get(name) {
    for (const cookie of document.cookie.split(";")) {
      const [, key, value] = /^([^=]*)=(.*)$/.exec(cookie) ?? [];
      if (key?.trim() === name && value?.trim()) return value.trim();
    }
  },
  set(name, value, { maxAgeSeconds = TWO_WEEKS_IN_SECONDS, domain, sameSite } = {}) {
    let cookie = `${name}=${value};path=/;max-age=${maxAgeSeconds}`;
    if (domain) cookie += `;domain=${domain}`;
    if (sameSite) cookie += `;SameSite=${sameSite}`;
    if (sameSite === "None") cookie += ";secure";
    // biome-ignore lint/suspicious/noDocumentCookie: the Cookie Store API is missing in some browsers
    document.cookie = cookie;
  },
  clearWebViews: async () => {},
};
