import type { Consent } from "./types";

/** Like a phone, the simulated one shows no cookie banner. */
export const consent: Consent = { show: () => () => {}, togglePreferences: () => {} };
