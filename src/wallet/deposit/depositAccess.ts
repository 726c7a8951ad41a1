import { Product } from "../../foundation/product";
import { queryClient } from "../../foundation/rest/queryClient";
import { isUserBlockedError } from "../../frame/blockedAccount";
import type { UserConfig } from "../../session/account/userConfig";
import { authUserKeys } from "../../session/account/userKeys";
import { productFlag } from "../../session/state/flagsAndTexts";
import { type JurisdictionSettings, useJurisdictionStore } from "../../session/state/jurisdictionStore";

/** What is held of the account, and why it couldn't be read last. */
type Account = { data?: UserConfig; error?: unknown };
type Place = { product: Product; jurisdictionSettings?: JurisdictionSettings };

/** "unknown" until the account has been read. Everything else but "open" says what the user gets instead. */
export type DepositAccess =
  { is: "open"; wallet: Product } | { is: "blocked" | "unavailable" | "verification" | "unknown" };

/**
 * The one rule for whether the user may pay in, here and now, and into which wallet: the one asked for, else that of the
 * played product. What a deposit's amount may be is another matter.
 */
export function judgeDeposit(asked: Product | undefined, place: Place, { data, error }: Account = {}): DepositAccess {
  const config = data?.data.config;
  if (config?.USER_IS_SELF_EXCLUDED || isUserBlockedError(error)) return { is: "blocked" };
  if (!productFlag("deposit_enabled")(place)) return { is: "unavailable" };
  if (!config) return { is: "unknown" };
  if (!config.USER_KYC) return { is: "verification" };
  return { is: "open", wallet: asked && asked !== Product.None ? asked : place.product };
}

/** Judges by what is held at this moment, for a press. */
export const judgeDepositNow = (asked?: Product) =>
  judgeDeposit(asked, useJurisdictionStore.getState(), queryClient.getQueryState<UserConfig>(authUserKeys.config()));
