import { useEffect, useEffectEvent } from "react";
import { Failure } from "../../design/loading/Failure";
import { LoadingScreen } from "../../design/screen/LoadingScreen";
import { Screen } from "../../design/screen/Screen";
import { ScreenNavBar } from "../../design/screen/ScreenNavBar";
import { read, save } from "../../foundation/storage/storage";
import { useCoreNavigation } from "../../frame/navigation/useCoreNavigation";
import { useStayWhile } from "../../frame/useStayWhile";
import { readBankWallet, trustlyKeys, useTrustlyKyc } from "./trustlyKyc";
import { prepareOutcome } from "./trustlyOutcomes";

/** Where a bank leads back to after it was asked who the user is: has that verified, and tells what came of it. */
export function TrustlyReturn() {
  // Behind it the user could have another bank pay, while nobody knows what this one did.
  useStayWhile(true);
  const { openHome } = useCoreNavigation();
  const { mutateAsync: verify, isError } = useTrustlyKyc();

  async function land() {
    // Anybody can write such a link: only a bank that this device has opened counts, with the amount that was chosen then.
    if ((await read<boolean>(trustlyKeys.isProcessed)) !== false) return openHome("lobby");
    const transactionId = (await read<string>(trustlyKeys.transactionId)) ?? "";
    const amount = (await read<string>(trustlyKeys.amount)) ?? "";
    const wallet = await readBankWallet();
    const outcome = await verify({ wallet, transactionId, amount });
    const tellOutcome = await prepareOutcome(outcome, wallet, amount);
    await save(trustlyKeys.isProcessed, true);
    tellOutcome();
  }
  const landOnce = useEffectEvent(() => void land().catch(() => {}));
  useEffect(() => landOnce(), []);

  if (!isError) return <LoadingScreen />;
  return (
    <Screen edges={["top", "bottom"]}>
      <ScreenNavBar closeIconMode="close" onClose={() => openHome("lobby")} />
      <Failure retry={land} />
    </Screen>
  );
}
