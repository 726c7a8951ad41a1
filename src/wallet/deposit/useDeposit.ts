import { useEffect, useEffectEvent } from "react";
import { useOutcome } from "../../foundation/effects/onceForOpening";
import { navigate } from "../../frame/navigation/navigationRef";
import { useDepositMatchPromoActivation } from "../../promotions/depositMatch";
import { PaymentMethodTypes } from "../paymentMethods";
import type { DepositRequest } from "./depositRequest";
import { type DepositOutcome, makeDeposit } from "./makeDeposit";

const { Paysafe, Paysafe3ds } = PaymentMethodTypes;

/** Opens the screen that tells how a deposit ended. One that goes on with a page has none yet. */
export function showDepositResult(
  outcome: DepositOutcome,
  { type, amount }: Pick<DepositRequest, "type" | "amount">,
  success: { title?: string; description?: string } = {},
) {
  const result = { selectedAmount: amount, paymentProvider: type === Paysafe3ds ? Paysafe : type };
  if (outcome.is === "done") navigate("SuccessfulDepositModal", { ...result, ...success });
  if (outcome.is === "failed") navigate("FailedDepositModal", { ...result, errorCode: outcome.code });
  if (outcome.is === "unknown") navigate("FailedDepositModal", { ...result, isOutcomeUnknown: true });
}

/**
 * Makes the deposit that a screen was opened for, once, and leads on to its result, by `leadOn` where a method has a way of
 * its own. Gives the outcome, which may be a page to pay on; undefined meanwhile.
 */
export function useDeposit(
  request: DepositRequest,
  leadOn: (outcome: DepositOutcome, request: DepositRequest) => void = showDepositResult,
) {
  const { mutateAsync: activate } = useDepositMatchPromoActivation();
  const settled = useOutcome(makeDeposit, request, activate);
  const outcome = settled?.status === "fulfilled" ? settled.value : undefined;
  const leadOnOnce = useEffectEvent((known: DepositOutcome) => leadOn(known, request));
  useEffect(() => {
    if (outcome) leadOnOnce(outcome);
  }, [outcome]);
  return outcome;
}
