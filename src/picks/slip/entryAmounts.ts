import type { Currency } from "../../foundation/graphql/enumerations";
import { exceeds, sum } from "../../foundation/money/money";
import { FirebaseRemoteSettings, getRemoteConfigByKey } from "../../foundation/remoteConfig/remoteConfig";
import { t } from "../../foundation/texts/texts";
import { activeLimitsByTypeSelector, getKnownUserLimits } from "../../session/account/userLimits";
import { useWalletStore } from "../../session/wallet/playedWallet";
import { getWagerLimitErrorMessage } from "./entryErrors";
import type { AmountValidation, EntryValidationResult } from "./picks";

type Check = { limit: number; minLimit?: number; message?: string };

function checkBalance(currency: Currency): Check {
  const { kivoBucks, realMoneyTotal } = useWalletStore.getState();
  const [limit, balanceType] = currency === "FRE" ? [kivoBucks, "Kivo Bucks"] : [realMoneyTotal, "cash"];
  return { limit, message: t("betslip_pickem:above_playable_balance", { balanceType, limit }) };
}

/** The operators may ask for more than the rule does, unless the rule or the user's own limits leave no room for it. */
function checkRule(validation: EntryValidationResult | undefined, rooms: number[]): Check {
  const limit = validation?.maxAmount ?? 0;
  const minimum = getRemoteConfigByKey(FirebaseRemoteSettings.FANTASY_MIN_ENTRY_AMOUNT).asNumber();
  const isRaised = minimum > 0 && [limit, ...rooms].every((room) => exceeds(room, minimum));
  const ours = isRaised ? `Min entry amount for this lineup size is $${minimum}` : undefined;
  return {
    limit,
    minLimit: isRaised ? minimum : (validation?.minAmount ?? 1),
    message: validation?.errors?.[0]?.message ?? ours,
  };
}

/** Whether an amount can be played in one game mode: by the wallet, the rule and the user's own limits. */
export function validateEntryAmount(
  amount: number,
  currency: Currency,
  validation: EntryValidationResult | undefined,
): AmountValidation {
  const limits = activeLimitsByTypeSelector(["SINGLE_WAGER", "WAGER"])(getKnownUserLimits());
  const rooms = limits.map((limit) => Math.max(0, sum(limit.amount, -limit.current_state)));
  const limitMessage = getWagerLimitErrorMessage(String(amount), limits);
  const playable = [checkRule(validation, rooms), ...rooms.map((limit): Check => ({ limit, message: limitMessage }))];

  const failed = [checkBalance(currency), ...playable]
    .sort((one, other) => one.limit - other.limit)
    .find(({ limit, minLimit = 0 }) => exceeds(amount, limit) || exceeds(minLimit, amount));
  return {
    validEntry: !failed,
    errorMessage: failed?.message,
    maxAllowedEntryAmount: Math.min(...playable.map(({ limit }) => limit)),
  };
}
