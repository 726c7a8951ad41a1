import { isIos } from "../../../device/platform/platform";
import { requestStoreReview } from "../../../device/storeReview/storeReview";
import { sleep } from "../../../foundation/effects/scheduling";
import { logger } from "../../../foundation/logging/logger";
import { read, save } from "../../../foundation/storage/storage";
import { appSetting } from "../../../session/state/flagsAndSettings";
import { useJurisdictionStore } from "../../../session/state/jurisdictionStore";

const COUNT_KEY = "placed_entries_count";

type Setting = "min_entries" | "chance_android" | "chance_ios";

const readSetting = (key: Setting, defaultValue: string) =>
  Number.parseInt(appSetting("AppRateDialogSettings", key)(useJurisdictionStore.getState()) ?? defaultValue, 10);

/**
 * Counts a placed entry. From the configured minimum on, each entry may ask for a rating of the app, with the configured chance in
 * percent.
 */
async function maybeShowAppRateAfterEntryPlaced({ delay = 0 }: { delay?: number } = {}) {
  const count = (Number.parseInt((await read<string>(COUNT_KEY)) ?? "", 10) || 0) + 1;
  if (count < readSetting("min_entries", "3")) return save(COUNT_KEY, String(count));

  // The count isn't saved any more, so each further entry gets here.
  const chance = readSetting(isIos ? "chance_ios" : "chance_android", "0");
  const randomPercentage = Math.random() * 100;
  const isChosen = randomPercentage < chance;
  if (!isChosen) return;
  logger.info("[AppRate]", `show rate app ***** (odds: ${Math.round(randomPercentage)}<${chance})`);
  await sleep(delay);
  await requestStoreReview().catch((error) => logger.warn("[AppRate]", error));
}

export const useRateApp = () => ({ maybeShowAppRateAfterEntryPlaced });
