import { isWeb } from "../../../device/platform/platform";
import { appFlag, productFlag } from "../../../session/state/flagsAndTexts";
import type { JurisdictionSettings } from "../../../session/state/jurisdictionStore";
import type { PaymentFlagId, usePaymentFlagsStore } from "../../paymentFlags";
import type { PaymentMethodTypes } from "../../paymentMethods";

export type PaymentFlags = ReturnType<typeof usePaymentFlagsStore.getState>["paymentFlags"];
export type Settled = { jurisdictionSettings?: JurisdictionSettings };

/** What the state allows, or in its place the developer's flags. */
export function findAvailableMethods(state: Settled, flags: PaymentFlags, hasSavedTransfer: boolean) {
  const isFlagOn = (flag: PaymentFlagId) => flags[flag]?.enabled === true;
  const isOn = (flag: PaymentFlagId, setting: boolean) => (isFlagOn("isDebugMode") ? isFlagOn(flag) : setting);

  const card = isOn("enableDebitCardDeposit", productFlag("deposit_debit_card_enabled")(state));
  const payByBankInBrowser = state.jurisdictionSettings?.globalSettings?.featureFlags.hide_pay_by_bank_web;
  const transfers = isOn("enableInstantBankTransfers", productFlag("deposit_instant_bank_transfers_enabled")(state));
  const nuvei = isOn("nuveiEnabled", appFlag("enable_nuvei")(state));
  const isTransferShown = isOn("showDepositIbt", !appFlag("hide_deposit_ibt")(state));
  const newTransfer = nuvei && (isWeb ? isTransferShown : transfers);
  const knownTransfer = !isWeb && isOn("hasSavedNuveiMethods", hasSavedTransfer);

  const types: Record<PaymentMethodTypes, boolean> = {
    paysafe: card,
    paysafe_3ds: card,
    paysafe_pay_by_bank: isWeb
      ? payByBankInBrowser?.enabled === false
      : isOn("enablePayByBank", productFlag("deposit_pay_by_bank_enabled")(state)),
    paysafe_paypal: isOn("enablePaypal", productFlag("deposit_paypal_enabled")(state)),
    paysafe_mazooma: transfers && (newTransfer || knownTransfer),
    paysafe_venmo: !isWeb && isOn("enableVenmo", productFlag("deposit_venmo_enabled")(state)),
    trustly: isOn("enableTrustlyDeposit", productFlag("enable_trustly_deposit_method")(state)),
  };
  return { types, newTransfer };
}
