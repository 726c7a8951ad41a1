import type { Product } from "../../foundation/product";
import { read, remove, save } from "../../foundation/storage/storage";
import type { IdpvSource } from "../../frame/kycSteps";
import { switchActiveWallet, useActiveWalletStore } from "../../session/wallet/activeWallet";
import { useDebitCardRemovalStore } from "../../wallet/debitCardRemoval";

const KEY = "startedIdScan";

type StartedScan = { source?: IdpvSource; paymentTypeId: string | null; wallet: Product };

/** Keeps what the scan is for while the web client's window is at the provider's page. */
export function keepStartedScan() {
  const { verificationSource: source, paymentTypeId } = useDebitCardRemovalStore.getState();
  const wallet = useActiveWalletStore.getState().activeWalletProduct;
  return save(KEY, { source, paymentTypeId, wallet } satisfies StartedScan);
}

/** Takes it up again, once, when the window has come back. */
export async function takeUpStartedScan() {
  const started = await read<StartedScan>(KEY);
  if (!started) return;
  void remove(KEY);
  useDebitCardRemovalStore.setState({
    verificationSource: started.source,
    paymentTypeId: started.paymentTypeId,
  });
  switchActiveWallet(started.wallet);
}
