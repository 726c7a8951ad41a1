import { createStore } from "zustand/vanilla";
import { useResumeEffect } from "../../foundation/effects/resumeEffects";
import { type Source, useSource } from "../../foundation/ports";
import { Product } from "../../foundation/product";
import { clearOnSignOut } from "../../foundation/stores/userData";
import { useJurisdictionStore } from "../state/jurisdictionStore";
import { user } from "../user/user";
import type { Wallet } from "./activeWallet";
import { getBalances, unloadedWallet, useActiveWalletStore } from "./activeWallet";

type WalletState = ReturnType<typeof getBalances> & {
  wallet: Wallet | null;
  walletLoading: boolean;
  actions: typeof actions;
};

/** A guest's play money. */
const guestWallet = createStore<{ wallet: Wallet | null }>(() => ({ wallet: null }));
clearOnSignOut(() => guestWallet.setState({ wallet: null }));

const actions = {
  /** If it fails, the old balances stay. */
  loadUserWallet: () =>
    useActiveWalletStore
      .getState()
      .loadWallets()
      .catch(() => {}), // the query cache logs it
  setupGuestWallet: (wallet: Wallet) => guestWallet.setState({ wallet }),
};

const toWalletState = (wallet: Wallet | null, walletLoading: boolean): WalletState => ({
  ...getBalances(wallet ?? unloadedWallet),
  wallet,
  walletLoading,
  actions,
});

/** Returns the wallet of the product being played, or null until it has been loaded. */
function findWallet() {
  if (user.guest) return guestWallet.getState().wallet;
  const { pickem, betting } = useActiveWalletStore.getState().wallets;
  const wallet = useJurisdictionStore.getState().product === Product.Pickem ? pickem : betting;
  return wallet === unloadedWallet ? null : wallet;
}

const emptySnapshot = toWalletState(null, /* walletLoading */ false);
/** The last returned state. `useSyncExternalStore` needs the same object until something changes. */
let snapshot = emptySnapshot;
clearOnSignOut(() => {
  snapshot = emptySnapshot;
});

/** Derived from the user, the product and the last balances, so that it always agrees with them. */
const walletSource: Source<WalletState> = {
  getState() {
    const wallet = findWallet();
    const { walletLoading } = useActiveWalletStore.getState();
    if (wallet !== snapshot.wallet || walletLoading !== snapshot.walletLoading)
      snapshot = toWalletState(wallet, walletLoading);
    return snapshot;
  },
  subscribe(listener) {
    const unsubscribers = [useActiveWalletStore, useJurisdictionStore, user, guestWallet].map((store) =>
      store.subscribe(listener),
    );
    return () => {
      for (const unsubscribe of unsubscribers) unsubscribe();
    };
  },
};

/** The wallet of the product being played: `useWalletStore(({ kivoBucks }) => kivoBucks)`. */
export const useWalletStore = Object.assign(
  <Picked>(pick: (state: WalletState) => Picked) => useSource(walletSource, pick),
  walletSource,
);

const reload = () => void actions.loadUserWallet();

/** The whole wallet, refetched whenever the user returns to the screen. */
export function useWallet() {
  useResumeEffect(reload);
  return useWalletStore((state) => state);
}
