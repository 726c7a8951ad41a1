import { productFlag } from "../../../session/state/flagsAndSettings";
import { describeAccount, type PaymentMethod, sideOf } from "./PaymentMethod";

/** A bank account that was saved when the bank verified the user. It can't be added in any other way. */
export const trustly: PaymentMethod = {
  name: undefined,
  offer: {
    nativeModule: undefined,
    isAllowed: ({ state, isOn }) => isOn("enableTrustlyDeposit", productFlag("enable_trustly_deposit_method")(state)),
    saved: { canHaveSeveral: false, needsId: true, canExpire: false, describe: describeAccount },
    chosenEvent: undefined,
    addition: undefined,
  },
  payment: {
    open: (navigation, payment) => navigation.navigate("TrustlyDepositScreen", payment),
    hasPage: false,
    returnsByLink: false,
    confirmsSavedCharge: false,
    doneText: undefined,
  },
  salvage: undefined,
  withdrawal: { name: (cc_type) => cc_type, kind: undefined, hiddenInBrowsersBy: undefined },
  history: {
    kind: "bank account via Trustly",
    side: sideOf("via Trustly"),
    party: ({ cc_last4 }) => `bank account ${cc_last4 ?? ""} via Trustly`,
  },
};
