import { links } from "../../device/links/links";
import { findNativeModule } from "../../device/nativeModules/nativeModules";
import type { Product } from "../../foundation/product";
import { read, save } from "../../foundation/storage/storage";
import { switchActiveWallet, useActiveWalletStore } from "../../session/wallet/activeWallet";

type PaymentsWebView = {
  /** Shows a page over the app. */
  openURL: (address: string) => void;
  closeWebView: () => void;
};

const findWindow = () => findNativeModule<PaymentsWebView>("PaymentsWebView");

const PAID_WALLET = "paidWallet";

/** Notes which wallet a page pays into: when the page leads back by a link, the app may have started anew. */
export const notePaidWallet = () => void save(PAID_WALLET, useActiveWalletStore.getState().activeWalletProduct);

/**
 * Shows a provider's page in a window of its own, which leads back by a link. Where there is none, the browser takes the
 * page: the web client's own window, which the app leaves.
 */
export function openPaymentWindow(address: string) {
  notePaidWallet();
  const window = findWindow();
  if (window) window.openURL(address);
  else links.leaveTo(address, { isReturnedTo: false });
}

export function closePaymentWindow() {
  try {
    findWindow()?.closeWebView();
  } catch {
    // There was none.
  }
}

/** Makes the wallet that is paid into the active one again. */
export async function returnToPaidWallet() {
  const product = await read<Product>(PAID_WALLET);
  if (product) switchActiveWallet(product);
}
