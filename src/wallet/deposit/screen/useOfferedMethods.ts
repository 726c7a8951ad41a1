import { useFetchOnInitialFocus } from "../../../foundation/effects/resumeEffects";
import { useJurisdictionStore } from "../../../session/state/jurisdictionStore";
import type { PaymentWallet } from "../../../session/wallet/paymentWallet";
import { useDepositPaymentMethods } from "../../methods/depositOptions";
import { usePaymentFlagsStore } from "../../methods/paymentFlags";
import { findOfferedMethods } from "./offeredMethods";

/** What the user may pay an amount with, as far as it is known, and the state of the question. */
export function useOfferedMethods(wallet: PaymentWallet, amount: number) {
  const query = useDepositPaymentMethods(wallet);
  const state = useJurisdictionStore();
  const flags = usePaymentFlagsStore(({ paymentFlags }) => paymentFlags);
  useFetchOnInitialFocus(query.refetch);
  return { query, ...findOfferedMethods({ answer: query.data, amount, state, flags }) };
}

export type OfferedMethods = ReturnType<typeof useOfferedMethods>;
