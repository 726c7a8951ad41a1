import type { Currency } from "../../foundation/graphql/enumerations";
import { exceeds, toFraction, toLocaleCurrency } from "../../foundation/money/money";
import { FirebaseRemoteSettings, getRemoteConfigByKey } from "../../foundation/remoteConfig/remoteConfig";
import { t } from "../../foundation/texts/texts";
import { getAllowances } from "../../responsible-gaming/ownLimits";
import { getCachedUserLimits } from "../../session/account/userLimits";
import { useWalletStore } from "../../session/wallet/walletStore";
import { getWagerLimitErrorMessage } from "./entryErrors";
import type { AmountValidation, EntryValidationResult } from "./picks";

type AmountLimit = { limit: number; minLimit?: number; message?: string };

function getBalanceLimit(currency: Currency): AmountLimit {
  const { kivoBucks, realMoneyTotal } = useWalletStore.getState();
  const [balance, balanceType] = currency === "FRE" ? [kivoBucks, "Kivo Bucks"] : [realMoneyTotal, "cash"];
  const limit = toFraction(balance);
  return { limit, message: t("betslip_pickem:above_playable_balance", { balanceType, limit }) };
}

/** The configured minimum replaces the rule's if the rule's maximum and all of the user's own limits are above it. */
function getRuleLimit(validation: EntryValidationResult | undefined, allowances: number[]): AmountLimit {
  const limit = validation?.maxAmount ?? 0;
  const minimum = getRemoteConfigByKey(FirebaseRemoteSettings.FANTASY_MIN_ENTRY_AMOUNT).asNumber();
  const isRaised = minimum > 0 && [limit, ...allowances].every((allowance) => exceeds(allowance, minimum));
  const minimumMessage = isRaised ? `Min entry amount for this lineup size is ${toLocaleCurrency(minimum)}` : undefined;
  return {
    limit,
    minLimit: isRaised ? minimum : (validation?.minAmount ?? 1),
    message: validation?.errors?.[0]?.message ?? minimumMessage,
  };
}

type CheckedAmount = AmountValidation & {
  /** Whether the amount can be played, now or after a deposit. Kivo Bucks can't be deposited. */
  isWithinReach: boolean;
  /** The highest amount that can be played now, or 0 if that is below the minimum. */
  maxPlayableAmount: number;
};

/** Checks an amount in one game mode against the balance, the rule and the user's own limits. */
export function validateEntryAmount(
  amount: number,
  currency: Currency,
  validation: EntryValidationResult | undefined,
): CheckedAmount {
  const limits = getCachedUserLimits();
  const allowances = getAllowances("entry", limits).map(({ left }) => Math.max(0, left));
  const limitMessage = getWagerLimitErrorMessage(String(amount), limits);
  const balance = getBalanceLimit(currency);
  const rule = getRuleLimit(validation, allowances);
  const allowed = [rule, ...allowances.map((limit): AmountLimit => ({ limit, message: limitMessage }))];

  const fails = ({ limit, minLimit = 0 }: AmountLimit) => exceeds(amount, limit) || exceeds(minLimit, amount);
  const failed = [balance, ...allowed].sort((one, other) => one.limit - other.limit).find(fails);
  const maxAllowedEntryAmount = Math.min(...allowed.map(({ limit }) => limit));
  const highest = Math.min(balance.limit, maxAllowedEntryAmount);
  return {
    validEntry: !failed,
    errorMessage: failed?.message,
    maxAllowedEntryAmount,
    isWithinReach: currency === "USD" ? !allowed.some(fails) : !failed,
    maxPlayableAmount: exceeds(rule.minLimit ?? 0, highest) ? 0 : highest,
  };
}

/**
 * Returns a game mode's default amount, in cash or, with a balance below one dollar, in Kivo Bucks. It is reduced to what
 * can be played, or 0.
 */
export function getPickslipDefaultEntryAmount(defaultAmount: number, validation: EntryValidationResult | undefined) {
  const currency: Currency = exceeds(1, useWalletStore.getState().realMoneyTotal) ? "FRE" : "USD";
  const { maxPlayableAmount } = validateEntryAmount(defaultAmount, currency, validation);
  const amount = Math.min(defaultAmount, maxPlayableAmount);
  return { amount: validateEntryAmount(amount, currency, validation).validEntry ? amount : 0, currency };
}
