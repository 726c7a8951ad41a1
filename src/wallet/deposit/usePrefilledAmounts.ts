import { isWeb } from "../../device/platform/platform";
import { Product } from "../../foundation/product";
import { FirebaseRemoteSettings, getRemoteConfigByKey } from "../../foundation/remoteConfig/remoteConfig";
import { hasMadeFirstDepositSelector, useAuthUserConfig } from "../../session/account/userConfig";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";

const {
  FANTASY_DEPOSIT_PREFILLED_AMOUNT,
  FANTASY_FTD_PREFILLED_AMOUNT,
  SPORTSBOOK_DEPOSIT_PREFILLED_AMOUNT,
  SPORTSBOOK_FTD_PREFILLED_AMOUNT,
} = FirebaseRemoteSettings;

/** The amount that the operators suggest for a deposit, as text; empty where they suggest none, as in browsers. */
export function usePrefilledAmounts() {
  const { data: hasDeposited } = useAuthUserConfig({ select: hasMadeFirstDepositSelector });
  const isPicks = useJurisdictionStore(({ product }) => product === Product.Pickem);
  if (isWeb) return "";
  const [later, first] = isPicks
    ? [FANTASY_DEPOSIT_PREFILLED_AMOUNT, FANTASY_FTD_PREFILLED_AMOUNT]
    : [SPORTSBOOK_DEPOSIT_PREFILLED_AMOUNT, SPORTSBOOK_FTD_PREFILLED_AMOUNT];
  const amount = getRemoteConfigByKey(hasDeposited ? later : first).asNumber();
  return amount > 0 ? String(amount) : "";
}
