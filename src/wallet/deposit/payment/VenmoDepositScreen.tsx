import { type RouteProp, useNavigation, useRoute } from "@react-navigation/native";
import { type PropsWithChildren, useEffect, useState } from "react";
import { Failure } from "../../../design/loading/Failure";
import { Waiting } from "../../../design/loading/Waiting";
import { LoadingScreen, Screen } from "../../../design/screen/Screen";
import { ScreenNavBar } from "../../../design/screen/ScreenNavBar";
import { findNativeModule } from "../../../device/nativeModules/nativeModules";
import { isIos } from "../../../device/platform/platform";
import { oncePerScreen, useRunOnce } from "../../../foundation/effects/oncePerScreen";
import { logger } from "../../../foundation/logging/logger";
import { countPaymentPage } from "../../../foundation/money/activity";
import { useTranslation } from "../../../foundation/texts/texts";
import { replaceScreen } from "../../../frame/navigation/replaceScreen";
import type { Routes } from "../../../frame/navigation/routes";
import { usePreventAndroidBackNavigation } from "../../../frame/preventLeaving";
import { useAuthUserInfo } from "../../../session/account/userInfo";
import { user } from "../../../session/user/user";
import { useDepositPaymentMethods, venmoPaymentSelector } from "../../methods/methodQueries";
import { PaymentMethodTypes } from "../../methods/paymentMethodTypes";
import { useDeposit } from "./useDeposit";

type Payer = { first_name: string; last_name: string; email: string };

const LOG_TAG = "[PaysafeVenmoPaymentsSDK]";

const findVenmo = () => findNativeModule("PaysafeVenmoSDKModule");

/** On Android the module needs no preparation. */
async function initializeVenmoContext() {
  if (!isIos) return;
  try {
    await findVenmo()?.initializeVenmoContext();
  } catch (error) {
    logger.error(LOG_TAG, "Failed to initialize Venmo context", error);
  }
}

/** Asks the user to approve the payment in Venmo's app. Returns the token to pay with. */
const tokenizePayment = oncePerScreen(async (amount: string, accountId: string, payer: Payer) => {
  await initializeVenmoContext();
  try {
    const { first_name, last_name, email } = payer;
    const venmo = findVenmo();
    if (!venmo) throw new Error("This build has no Venmo module");
    const token = await venmo.tokenizeVenmoPayment(
      Number.parseFloat(amount),
      accountId,
      user.profile.sub ?? null,
      first_name,
      last_name,
      email,
    );
    return token.trim();
  } catch (error) {
    logger.error(LOG_TAG, "Tokenization Failure:", error);
    throw error;
  }
});

const usePaymentParams = () => useRoute<RouteProp<Routes, "VenmoDepositScreen">>().params;

/** The user may leave until the payment is requested. */
const LeavableScreen = ({ children }: PropsWithChildren) => (
  <Screen edges={["top", "bottom"]}>
    <ScreenNavBar />
    {children}
  </Screen>
);

function Paying({ token }: { token: string }) {
  usePreventAndroidBackNavigation();
  const { selectedAmount: amount, ...payment } = usePaymentParams();
  useDeposit({ ...payment, type: PaymentMethodTypes.PaysafeVenmo, amount, payment_token: token });
  return <LoadingScreen />;
}

function Approving({ accountId, payer }: { accountId: string; payer: Payer }) {
  const { t } = useTranslation("wallet");
  const navigation = useNavigation();
  useEffect(countPaymentPage, []);
  const approval = useRunOnce(tokenizePayment, usePaymentParams().selectedAmount, accountId, payer);
  const hasFailed = approval?.status === "rejected";
  useEffect(() => {
    if (!hasFailed) return;
    replaceScreen(navigation, "ErrorModal", {
      title: t("error_processing_payment"),
      subtitle: t("venmo_deposit_error_description"),
      primaryButton: t("common:close"),
    });
  }, [hasFailed, navigation, t]);

  if (approval?.status === "fulfilled") return <Paying token={approval.value} />;
  return (
    <LeavableScreen>
      <Waiting />
    </LeavableScreen>
  );
}

/** Pays with Venmo, after the user has approved the payment in Venmo's app. */
export default function VenmoDepositScreen() {
  const {
    data: option,
    error: optionError,
    refetch: refetchOption,
  } = useDepositPaymentMethods(usePaymentParams().wallet, { select: venmoPaymentSelector });
  const { data: payer, error: payerError, refetch: refetchPayer } = useAuthUserInfo();
  // Kept from the first responses: a refetch must not change a payment that has begun.
  const [started, setStarted] = useState<{ accountId: string; payer: Payer }>();
  if (!started && option && payer) setStarted({ accountId: option.accountId, payer });

  if (started) return <Approving {...started} />;
  const refetchBoth = () => Promise.all([refetchOption(), refetchPayer()]);
  return (
    <LeavableScreen>
      {(optionError ?? payerError) ? <Failure retry={refetchBoth} /> : <Waiting retry={refetchBoth} />}
    </LeavableScreen>
  );
}
