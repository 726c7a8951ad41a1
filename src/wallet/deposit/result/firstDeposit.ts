import { useRoute } from "@react-navigation/native";
import { useEffect } from "react";
import { EVENT_TYPES, RUDDERSTACK_EVENTS, trackRudderStackEvent } from "../../../foundation/analytics/customerData";
import { AnalyticsEvent } from "../../../foundation/analytics/events";
import KivoAnalytics from "../../../foundation/analytics/KivoAnalytics";
import { oncePerScreen, useRunOnce } from "../../../foundation/effects/oncePerScreen";
import { logger } from "../../../foundation/logging/logger";
import { SignedOutError } from "../../../foundation/stores/userData";
import { refetchBalanceAndLimits } from "../../../session/account/refetchBalanceAndLimits";
import { getUserInfo } from "../../../session/account/userInfo";
import { invalidatePaymentMethods } from "../../methods/methodQueries";
import { PayPalStatus } from "../depositReturn";
import { consumeFirstDepositFlag } from "../firstDepositFlag";

type Status = typeof PayPalStatus.SUCCESS | typeof PayPalStatus.ERROR;

const getFormattedDepositAmount = (amount: string) => (Number.parseFloat(amount) || 0).toFixed(2);

const getDepositStatus = (status: string) => (status === PayPalStatus.SUCCESS ? "Success" : "Failed");

/** FTD stands for first-time deposit. */
const constructFTDPayload = (paymentProvider: string, status: string, depositAmount: string) => ({
  depositAmount,
  paymentProvider,
  ...(status === PayPalStatus.SUCCESS && { revenue: depositAmount }),
  eventType: EVENT_TYPES.FTD,
});

async function readPayerInfo() {
  try {
    const { national_id: _, ...info } = (await getUserInfo()).data;
    return info;
  } catch (error) {
    if (error instanceof SignedOutError) throw error;
    logger.error("[Deposit-Status]", "Error loading user info", error);
    return {};
  }
}

/** Takes the key of the screen's route as its first argument, and reports only once for each key. */
const reportOutcome = oncePerScreen(
  async (status: Status, paymentProvider: string, selectedAmount: string, errorCode?: string) => {
    const payload = constructFTDPayload(paymentProvider, status, getFormattedDepositAmount(selectedAmount));
    const info = await readPayerInfo();
    // Despite its name, this event is sent for failures, too.
    KivoAnalytics.trackProductEvent(AnalyticsEvent.FTD_ATTEMPT_SUCCESS);
    const event = status === PayPalStatus.SUCCESS ? "first_deposit_complete" : "first_deposit_failure";
    trackRudderStackEvent(RUDDERSTACK_EVENTS.custom(event), {
      ...payload,
      depositStatus: getDepositStatus(status),
      ...info,
      ...(errorCode && { errorCode }),
    });
  },
);

const consumeFlag = oncePerScreen(consumeFirstDepositFlag);

/**
 * True once it is known that this is the user's first deposit, as far as the device can tell. Until a deposit has succeeded, the next
 * one counts as the first, too. While the outcome is unknown, it hasn't succeeded: when it is known, another screen shows it.
 */
export function useIsFirstDeposit({ hasSucceeded }: { hasSucceeded: boolean }) {
  const flag = useRunOnce(consumeFlag, hasSucceeded);
  return flag?.status === "fulfilled" && flag.value;
}

/**
 * Reports the outcome of a user's first deposit, and refetches what a deposit changes. Pass no status while the
 * outcome is unknown.
 */
export function useTrackFirstDepositEvent(
  status: Status | undefined,
  paymentProvider: string,
  selectedAmount: string,
  errorCode?: string,
) {
  const { key } = useRoute();
  const isFirst = useIsFirstDeposit({ hasSucceeded: status === PayPalStatus.SUCCESS });
  useEffect(() => {
    if (isFirst && status) void reportOutcome(key, status, paymentProvider, selectedAmount, errorCode);
  }, [isFirst, key, status, paymentProvider, selectedAmount, errorCode]);
  useEffect(() => {
    // A deposit with an unknown outcome may have been made, too.
    if (status === PayPalStatus.ERROR) return;
    invalidatePaymentMethods();
    refetchBalanceAndLimits(); // again, because the user may have paid only now, on the provider's page
  }, [status]);
}
