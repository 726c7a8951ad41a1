import { useEffect, useEffectEvent } from "react";
import { Failure } from "../../design/loading/Failure";
import { LoadingScreen, Screen } from "../../design/screen/Screen";
import { ScreenNavBar } from "../../design/screen/ScreenNavBar";
import { read, save } from "../../foundation/storage/storage";
import { useCoreNavigation } from "../../frame/navigation/useCoreNavigation";
import { usePreventLeaving } from "../../frame/preventLeaving";
import { isVerificationPending, readBankWallet, trustlyKeys, useTrustlyKyc } from "./trustlyKyc";
import { prepareOutcomeScreen } from "./trustlyOutcomes";

/** Opened by the link that a bank returns by. Has the service verify the user and make the deposit, and shows the outcome. */
export function TrustlyReturn() {
  // Otherwise the user could start with another bank while the outcome of this one is unknown.
  usePreventLeaving(true);
  const { openHome } = useCoreNavigation();
  const { mutateAsync: verifyAndDeposit, isError } = useTrustlyKyc();

  async function finishVerification() {
    // Anybody can create such a link, so it counts only if this device has opened the bank's page. The amount is the
    // one that was chosen then.
    if (!(await isVerificationPending())) return openHome("lobby");
    const transactionId = (await read<string>(trustlyKeys.transactionId)) ?? "";
    const amount = (await read<string>(trustlyKeys.amount)) ?? "";
    const wallet = await readBankWallet();
    const outcome = await verifyAndDeposit({ wallet, transactionId, amount });
    const showOutcome = await prepareOutcomeScreen(outcome, wallet, amount);
    await save(trustlyKeys.isProcessed, true);
    showOutcome();
  }
  const finishOnce = useEffectEvent(() => void finishVerification().catch(() => {}));
  useEffect(() => finishOnce(), []);

  if (!isError) return <LoadingScreen />;
  return (
    <Screen edges={["top", "bottom"]}>
      <ScreenNavBar closeIconMode="close" onClose={() => openHome("lobby")} />
      <Failure retry={finishVerification} />
    </Screen>
  );
}
