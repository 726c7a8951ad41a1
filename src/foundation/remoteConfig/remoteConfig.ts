import { useEffect } from "react";
import { remoteConfig } from "../../device/remoteConfig/remoteConfig";
import { URLS } from "../config/urls";
import { sleep } from "../effects/scheduling";
import { logger } from "../logging/logger";

/** The keys of settings that operators can change without a release. */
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

/** Without a value these return "", 0 and false. */
const readersOf = (text = "") => ({
  asString: () => text,
  asNumber: () => Number(text) || 0,
  asBoolean: () => /^(1|true|t|yes|y|on)$/i.test(text),
});

export const getRemoteConfigByKey = (key: string) => readersOf(remoteConfig.getValues()[key]);

export const getAllRemoteConfigs = () =>
  Object.fromEntries(Object.entries(remoteConfig.getValues()).map(([key, text]) => [key, readersOf(text)]));

export const activateRemoteConfig = () => remoteConfig.activate();

/** Fetches new values regardless of their age. They apply after `activateRemoteConfig`. */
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

const UPDATE_TIMEOUT = 5000;

/** Fetches and applies new values. After the timeout they are still applied when they arrive. Never fails. */
export const updateRemoteConfigs = () => Promise.race([fetchAndActivate().catch(() => {}), sleep(UPDATE_TIMEOUT)]);

export function useFetchAndActivateFirebaseRemoteConfigs() {
  useEffect(() => void updateRemoteConfigs(), []);
}
