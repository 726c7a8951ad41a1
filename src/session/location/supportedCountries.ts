import { isWeb } from "../../device/platform/platform";
import { PROD } from "../../foundation/config/defineConfig";
import { ENV } from "../../foundation/config/environment";
import { getCookie, setCookie } from "../../foundation/storage/storage";

const COOKIE = "WEB_SUPPORTED_COUNTRY";
const TWO_WEEKS = 1_209_600; // seconds

/** Whether the app may be used in a country. Phones are allowed everywhere: there the state's configuration decides. */
export function isSupportedCountry(country: string) {
  if (!isWeb) return true;
  const supportedCountries = ENV === PROD ? ["US"] : ["US", "CA", "RO"];
  return supportedCountries.includes(country) || getCookie(COOKIE) === country;
}

/** Lets testers abroad into the web client: `setSupportedCountry("MX")` in the browser's console. */
export function installCountryOverride() {
  if (!isWeb) return;
  Object.assign(globalThis, {
    setSupportedCountry(country: string) {
      setCookie(COOKIE, country, TWO_WEEKS);
      return true;
    },
  });
}
