import { sleep } from "../../../foundation/effects/scheduling";
import type { Product } from "../../../foundation/product";
import { createSameUserCheck } from "../../../foundation/stores/userData";
import { useActiveWalletStore } from "../../../session/wallet/activeWallet";
import { useWalletStore } from "../../../session/wallet/walletStore";

/** In ms. Together they are five minutes. */
const PAUSES = [5000, 10_000, 20_000, 40_000, 80_000, 160_000];

/**
 * Refetches a product's balances after a deposit until they change. The service may take minutes to process it, and the user may
 * already be on a slip that needs the money.
 */
export async function waitForBalance(product: Product) {
  const isSameUser = createSameUserCheck();
  const getTotal = () => useActiveWalletStore.getState().wallets[product].total;
  const previousTotal = getTotal();
  for (const pause of PAUSES) {
    await sleep(pause);
    if (!isSameUser() || getTotal() !== previousTotal) return;
    await useWalletStore.getState().actions.loadUserWallet();
  }
}
