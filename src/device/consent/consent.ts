import type { Consent } from "./types";

/** Only browsers show a cookie banner. */
export const consent: Consent = { show: () => () => {}, togglePreferences: () => {} };
