import { read, remove, save } from "../../foundation/storage/storage";
import type { IdpvSource } from "../../frame/kycSteps";
import { useActiveWalletStore } from "../../session/wallet/activeWallet";
import type { PaymentWallet } from "../../session/wallet/paymentWallet";
import { useDebitCardRemovalStore } from "../../wallet/savedCards/cardRemoval";

const KEY = "startedIdScan";

type StartedScan = { source?: IdpvSource; paymentTypeId: string | null; cardWallet?: PaymentWallet };

/** Keeps that a scan has begun, and what it is for: the web client's window leaves for the provider's page. */
export function keepStartedScan() {
  const { verificationSource: source, paymentTypeId, wallet: cardWallet } = useDebitCardRemovalStore.getState();
  return save(KEY, { source, paymentTypeId, cardWallet } satisfies StartedScan);
}

/** Takes it up again, once, when the provider's page has ended. Gives whether a scan had begun on this device. */
export async function takeUpStartedScan() {
  const started = await read<StartedScan>(KEY);
  if (!started) return false;
  void remove(KEY);
  const { source: verificationSource, paymentTypeId, cardWallet: wallet } = started;
  useDebitCardRemovalStore.setState({ verificationSource, paymentTypeId, wallet });
  // The list of cards opens anew.
  if (wallet) useActiveWalletStore.getState().setActiveWallet(wallet.product, wallet.jurisdiction);
  return true;
}
