import { cookies } from "../../device/cookies/cookies";
import type { CookieOptions } from "../../device/cookies/types";

export const getCookie = (name: string) => cookies.get(name);

export const setCookie = (
  name: string,
  value: string,
  maxAgeSeconds?: number,
  domain?: string,
  sameSite?: CookieOptions["sameSite"],
) => cookies.set(name, value, { maxAgeSeconds, domain, sameSite });
