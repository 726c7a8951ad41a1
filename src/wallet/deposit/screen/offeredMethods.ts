import type { JurisdictionSettings } from "../../../session/state/jurisdictionStore";
import type { DepositOption, DepositOptions, OfferedOption } from "../../methods/depositOptions";
import type { PaymentFlagId, usePaymentFlagsStore } from "../../methods/paymentFlags";
import { isPayable, paymentMethods } from "../../methods/paymentMethods";
import { PaymentMethodTypes, paymentMethodOrder } from "../../methods/paymentMethodTypes";
import { rowsOf } from "./methodRows";

const { Paysafe, Paysafe3ds, PaysafeMazooma, PaysafePaypal, PaysafeVenmo } = PaymentMethodTypes;

/** New ones are listed as saved ones are, but that Venmo follows the cards. */
const additionOrder = new Set<PaymentMethodTypes>([Paysafe, Paysafe3ds, PaysafeVenmo, ...paymentMethodOrder]);

/** Stands in for a bank transfer while developers look at one. */
const sampleTransfer: DepositOption = {
  type: PaysafeMazooma,
  name: "txt.mazooma",
  min: 0.01,
  accountId: "mock-nuvei-account-id",
};

const none: DepositOptions = { data: [], preferred_payments: [] };

type Circumstances = {
  /** What the service offers; undefined until it has answered. */
  answer?: DepositOptions;
  /** In dollars. */
  amount: number;
  state: { jurisdictionSettings?: JurisdictionSettings };
  flags: ReturnType<typeof usePaymentFlagsStore.getState>["paymentFlags"];
};

/** What the user may pay an amount with: known methods, and ways to add one. */
export function findOfferedMethods({ answer = none, amount, state, flags }: Circumstances) {
  const { data, preferred_payments: saved } = answer;
  const isFlagOn = (flag: PaymentFlagId) => flags[flag]?.enabled === true;
  const isOn = (flag: PaymentFlagId, ofState: boolean) => (isFlagOn("isDebugMode") ? isFlagOn(flag) : ofState);

  const isSampled = isFlagOn("isDebugMode") && isFlagOn("hasSavedNuveiMethods");
  const known = isSampled ? [...data.filter(({ type }) => type === PaysafePaypal), sampleTransfer] : data;
  const options = known.filter(({ min }) => amount >= min);

  const judge = (type: PaymentMethodTypes) => {
    const method = paymentMethods[type];
    const { isAllowed, addition } = method.offer;
    const given = { state, isOn, isSaved: saved.some((method) => method.type === type) };
    const isPossible = isPayable(method);
    const option = options.find((each): each is OfferedOption => each.type === type);
    const offer = { isAllowed: isPossible && isAllowed(given), options, option };
    return {
      ...offer,
      type,
      Row: isPossible && addition?.isOffered({ ...given, ...offer }) ? addition.Row : undefined,
    };
  };
  return {
    rows: paymentMethodOrder.flatMap((type) => {
      const { isAllowed, option } = judge(type);
      return isAllowed && option ? rowsOf(option, saved) : [];
    }),
    additions: [...additionOrder].flatMap((type) => {
      const { Row, option } = judge(type);
      return Row ? [{ type, Row, option }] : [];
    }),
  };
}
