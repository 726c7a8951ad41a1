import { useEffect } from "react";
import { remoteConfig } from "../../device/remoteConfig/remoteConfig";
import { URLS } from "../config/urls";
import { sleep } from "../effects/scheduling";
import { logger } from "../logging/logger";

/** Values that the operators change without a release. */
export const FirebaseRemoteSettings = {
  DEFAULT_FANTASY_ENTRY_AMOUNT: "default_fantasy_entry_amount",
  MAX_PICKS_FOR_PERFECT_PLAY: "max_picks_for_perfect_play",
  FANTASY_DEPOSIT_PREFILLED_AMOUNT: "fantasy_deposit_prefill_amount",
  FANTASY_FTD_PREFILLED_AMOUNT: "fantasy_FTD_prefilled_amount",
  SPORTSBOOK_DEPOSIT_PREFILLED_AMOUNT: "sportsbook_deposit_prefilled_amount",
  SPORTSBOOK_FTD_PREFILLED_AMOUNT: "sportsbook_FTD_prefilled_amount",
  KYC_DOB_FIRST: "kyc_dob_first",
  ENABLE_FANTASY_CUSTOM_SECTIONS_ORDER: "enable_fantasy_custom_sections_order",
  FANTASY_MIN_ENTRY_AMOUNT: "fantasy_min_entry_amount",
} as const;

/** The readings of one value. Without a value they are "", 0 and false. */
const readingsOf = (text = "") => ({
  asString: () => text,
  asNumber: () => Number(text) || 0,
  asBoolean: () => /^(1|true|t|yes|y|on)$/i.test(text),
});

/** The value in force, at once. */
export const getRemoteConfigByKey = (key: string) => readingsOf(remoteConfig.getValues()[key]);

export const getAllRemoteConfigs = () =>
  Object.fromEntries(Object.entries(remoteConfig.getValues()).map(([key, text]) => [key, readingsOf(text)]));

export const activateRemoteConfig = () => remoteConfig.activate();

/** Asks the service in any case. What it answers counts after `activateRemoteConfig`. */
export const refetchRemoteConfigs = () => remoteConfig.fetch(URLS.REMOTE_CONFIG_URL, 0);

async function fetchAndActivate() {
  await remoteConfig.fetch(URLS.REMOTE_CONFIG_URL);
  const isChanged = await remoteConfig.activate();
  logger.debug(
    "[FIR-RemoteConfig]",
    isChanged
      ? "Configs were retrieved from the backend and activated."
      : "No configs were fetched from the backend, and the local configs were already activated.",
  );
}

/** In milliseconds. */
const LONGEST_WAIT = 5000;

/** Brings the values up to date. After a failure, or when that takes too long, those in force stay. */
export const updateRemoteConfigs = () => Promise.race([fetchAndActivate().catch(() => {}), sleep(LONGEST_WAIT)]);

/** Brings the values up to date once, when the screen mounts. */
export function useFetchAndActivateFirebaseRemoteConfigs() {
  useEffect(() => void updateRemoteConfigs(), []);
}
