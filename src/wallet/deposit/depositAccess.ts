import { Product } from "../../foundation/product";
import { queryClient } from "../../foundation/rest/queryClient";
import { isUserBlockedError } from "../../frame/blockedAccount";
import type { UserConfig } from "../../session/account/userConfig";
import { authUserKeys } from "../../session/account/userKeys";
import { isStateIneligible, productFlag } from "../../session/state/flagsAndSettings";
import { type JurisdictionSettings, useJurisdictionStore } from "../../session/state/jurisdictionStore";

/** The cached account configuration, and the error of the last attempt to read it. */
type Account = { data?: UserConfig; error?: unknown };
type JurisdictionState = { product: Product; jurisdiction?: string; jurisdictionSettings?: JurisdictionSettings };

/** "open" for the wallet of `product`. "unknown" until the account has been read. */
export type DepositAccess =
  { status: "open"; product: Product } | { status: "blocked" | "unavailable" | "verification" | "unknown" };

/**
 * Decides whether the user may deposit now, and into which wallet: the requested one, or else the active product's. No
 * other code may decide this.
 */
export function getDepositAccess(
  requested: Product | undefined,
  jurisdictionState: JurisdictionState,
  { data, error }: Account = {},
): DepositAccess {
  const config = data?.data.config;
  if (config?.USER_IS_SELF_EXCLUDED || isUserBlockedError(error)) return { status: "blocked" };
  if (isStateIneligible(jurisdictionState) || !productFlag("deposit_enabled")(jurisdictionState))
    return { status: "unavailable" };
  if (!config) return { status: "unknown" };
  if (!config.USER_KYC) return { status: "verification" };
  return { status: "open", product: requested && requested !== Product.None ? requested : jurisdictionState.product };
}

/** Uses the cached account, so that a press of a button gets the result at once. */
export const getCurrentDepositAccess = (requested?: Product) =>
  getDepositAccess(
    requested,
    useJurisdictionStore.getState(),
    queryClient.getQueryState<UserConfig>(authUserKeys.config()),
  );
