import { isIos } from "../../../device/platform/platform";
import { requestStoreReview } from "../../../device/storeReview/storeReview";
import { sleep } from "../../../foundation/effects/scheduling";
import { logger } from "../../../foundation/logging/logger";
import { read, save } from "../../../foundation/storage/storage";
import { appSetting } from "../../../session/state/flagsAndSettings";
import { useJurisdictionStore } from "../../../session/state/jurisdictionStore";

const COUNT = "placed_entries_count";

type Setting = "min_entries" | "chance_android" | "chance_ios";

const readSetting = (key: Setting, whenMissing: string) =>
  Number.parseInt(appSetting("AppRateDialogSettings", key)(useJurisdictionStore.getState()) ?? whenMissing, 10);

/** Counts a placed entry. From the state's minimum on, a random share of them asks the user to rate the app. */
async function maybeShowAppRateAfterEntryPlaced({ delay = 0 }: { delay?: number } = {}) {
  const count = (Number.parseInt((await read<string>(COUNT)) ?? "", 10) || 0) + 1;
  if (count < readSetting("min_entries", "3")) return save(COUNT, String(count));

  const chance = readSetting(isIos ? "chance_ios" : "chance_android", "0");
  const drawn = Math.random() * 100;
  if (!(drawn < chance)) return;
  logger.info("[AppRate]", `show rate app ***** (odds: ${Math.round(drawn)}<${chance})`);
  await sleep(delay);
  await requestStoreReview().catch((error) => logger.warn("[AppRate]", error));
}

export const useRateApp = () => ({ maybeShowAppRateAfterEntryPlaced });
