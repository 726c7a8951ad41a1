import type { Product } from "../../foundation/product";
import { read, remove, save } from "../../foundation/storage/storage";
import type { IdpvSource } from "../../frame/kycSteps";
import { switchActiveWallet, useActiveWalletStore } from "../../session/wallet/activeWallet";
import { useDebitCardRemovalStore } from "../../wallet/savedCards/debitCardRemoval";

const KEY = "startedIdScan";

type StartedScan = { source?: IdpvSource; paymentTypeId: string | null; wallet: Product };

/** Keeps that a scan has begun, and what it is for: the web client's window leaves for the provider's page. */
export function keepStartedScan() {
  const { verificationSource: source, paymentTypeId } = useDebitCardRemovalStore.getState();
  const wallet = useActiveWalletStore.getState().activeWalletProduct;
  return save(KEY, { source, paymentTypeId, wallet } satisfies StartedScan);
}

/** Takes it up again, once, when the provider's page has ended. Gives whether a scan had begun on this device. */
export async function takeUpStartedScan() {
  const started = await read<StartedScan>(KEY);
  if (!started) return false;
  void remove(KEY);
  useDebitCardRemovalStore.setState({
    verificationSource: started.source,
    paymentTypeId: started.paymentTypeId,
  });
  switchActiveWallet(started.wallet);
  return true;
}
