import { useFetchOnInitialFocus } from "../../../foundation/effects/resumeEffects";
import { type JurisdictionSettings, useJurisdictionStore } from "../../../session/state/jurisdictionStore";
import type { PaymentWallet } from "../../../session/wallet/paymentWallet";
import {
  type DepositOption,
  type DepositOptions,
  type OfferedOption,
  type SavedMethod,
  useDepositPaymentMethods,
} from "../../methods/methodQueries";
import { type PaymentFlagId, usePaymentFlagsStore } from "../../methods/paymentFlags";
import { isSupported, paymentMethods } from "../../methods/paymentMethods";
import { PaymentMethodTypes, paymentMethodOrder } from "../../methods/paymentMethodTypes";

/** A saved payment method to choose from. */
export type MethodRow = {
  /** Stays the same when the methods are read again. */
  key: string;
  option: OfferedOption;
  /** The method to charge. Undefined if the provider stores it for the user. */
  savedMethod?: SavedMethod;
  /** URLs of logos, the best first. */
  source?: string[];
  mainText?: string;
  subText?: string;
};

/** Returns the rows for the saved methods of an option's type. */
export function rowsOf(option: OfferedOption, saved: SavedMethod[]): MethodRow[] {
  const { type } = option;
  const savedTraits = paymentMethods[type].offer.saved;
  if (!savedTraits) return [];
  const { canHaveSeveral, needsId, describe } = savedTraits;
  const ofType = saved.filter((method) => method.type === type);
  return (canHaveSeveral ? ofType : ofType.slice(0, 1)).map((method) => ({
    key: canHaveSeveral ? `${type} ${method.payment_type_id}` : type,
    option,
    savedMethod: needsId ? method : undefined,
    source: (canHaveSeveral ? method : option).payment_logos,
    ...describe(method),
  }));
}

const { Paysafe, Paysafe3ds, PaysafeMazooma, PaysafePaypal, PaysafeVenmo } = PaymentMethodTypes;

/** New methods are listed in the order of saved ones, except that Venmo follows the cards. */
const additionOrder = new Set<PaymentMethodTypes>([Paysafe, Paysafe3ds, PaysafeVenmo, ...paymentMethodOrder]);

/** Replaces the bank transfer in the developers' debug mode. */
const sampleTransfer: DepositOption = {
  type: PaysafeMazooma,
  name: "txt.mazooma",
  min: 0.01,
  accountId: "mock-nuvei-account-id",
};

const emptyResponse: DepositOptions = { data: [], preferred_payments: [] };

type Inputs = {
  /** The service's response. Undefined until it has arrived. */
  response?: DepositOptions;
  /** In dollars. */
  amount: number;
  state: { jurisdictionSettings?: JurisdictionSettings };
  flags: ReturnType<typeof usePaymentFlagsStore.getState>["paymentFlags"];
};

/** Returns the methods that the user may pay an amount with: saved ones, and ways to add one. */
export function findOfferedMethods({ response = emptyResponse, amount, state, flags }: Inputs) {
  const { data, preferred_payments: saved } = response;
  const isFlagOn = (flag: PaymentFlagId) => flags[flag]?.enabled === true;
  const isOn = (flag: PaymentFlagId, stateSetting: boolean) =>
    isFlagOn("isDebugMode") ? isFlagOn(flag) : stateSetting;

  const isSampled = isFlagOn("isDebugMode") && isFlagOn("hasSavedNuveiMethods");
  const available = isSampled ? [...data.filter(({ type }) => type === PaysafePaypal), sampleTransfer] : data;
  const options = available.filter(({ min }) => amount >= min);

  const evaluate = (type: PaymentMethodTypes) => {
    const method = paymentMethods[type];
    const { isAllowed, addition } = method.offer;
    const context = { state, isOn, isSaved: saved.some((method) => method.type === type) };
    const isPossible = isSupported(method);
    const option = options.find((each): each is OfferedOption => each.type === type);
    const offer = { isAllowed: isPossible && isAllowed(context), options, option };
    return {
      ...offer,
      type,
      Row: isPossible && addition?.isOffered({ ...context, ...offer }) ? addition.Row : undefined,
    };
  };
  return {
    rows: paymentMethodOrder.flatMap((type) => {
      const { isAllowed, option } = evaluate(type);
      return isAllowed && option ? rowsOf(option, saved) : [];
    }),
    additions: [...additionOrder].flatMap((type) => {
      const { Row, option } = evaluate(type);
      return Row ? [{ type, Row, option }] : [];
    }),
  };
}

/** Returns the methods that the user may pay an amount with, and the query that reads them. */
export function useOfferedMethods(wallet: PaymentWallet, amount: number) {
  const query = useDepositPaymentMethods(wallet);
  const state = useJurisdictionStore();
  const flags = usePaymentFlagsStore(({ paymentFlags }) => paymentFlags);
  useFetchOnInitialFocus(query.refetch);
  return { query, ...findOfferedMethods({ response: query.data, amount, state, flags }) };
}

export type OfferedMethods = ReturnType<typeof useOfferedMethods>;
