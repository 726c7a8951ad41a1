import { create } from "zustand";
import { useResumeEffect } from "../../foundation/effects/resumeEffects";
import { logger } from "../../foundation/logging/logger";
import { sum } from "../../foundation/money/money";
import { Product } from "../../foundation/product";
import { clearWithUser } from "../../foundation/stores/userData";
import { useJurisdictionStore } from "../state/jurisdictionStore";
import { user } from "../user/user";
import { loadBalances, type Wallet, type WalletBalances } from "./balances";

type Figures = {
  wallet: Wallet | null;
  total: number;
  /** Real money. */
  balance: number;
  bonus: number;
  /** Real and bonus money. */
  realMoneyTotal: number;
  kivoBucks: number;
};

type WalletStore = Figures & {
  /** What the service said last, of both products. */
  balances: WalletBalances | null;
  walletLoading: boolean;
  actions: {
    /** After a failure the old balances stay. */
    loadUserWallet: () => Promise<void>;
    /** Fills the store from a wallet that belongs to nobody. */
    setupGuestWallet: (wallet: Wallet) => void;
  };
};

const toNumber = (amount: string) => Number.parseFloat(amount) || 0;

function readFigures(wallet: Wallet): Figures {
  const balance = toNumber(wallet.real_amount);
  const bonus = toNumber(wallet.bonus_amount);
  return {
    wallet,
    total: toNumber(wallet.total),
    balance,
    bonus,
    realMoneyTotal: sum(balance, bonus),
    kivoBucks: toNumber(wallet.free_amount),
  };
}

const showPlayed = (balances: WalletBalances) => {
  const isPicks = useJurisdictionStore.getState().product === Product.Pickem;
  useWalletStore.setState({ balances, ...readFigures(isPicks ? balances.fantasy_wallet : balances.wallet) });
};

/** The wallet of the product being played. */
export const useWalletStore = create<WalletStore>((_set, _get, store) => ({
  balances: null,
  wallet: null,
  total: 0,
  balance: 0,
  bonus: 0,
  realMoneyTotal: 0,
  kivoBucks: 0,
  walletLoading: false,
  actions: {
    loadUserWallet: () =>
      loadBalances(store, showPlayed).catch((error) => logger.error("[wallet] Error loading user wallet", error)),
    setupGuestWallet: (wallet) => showPlayed({ wallet, fantasy_wallet: wallet }),
  },
}));

clearWithUser(() => useWalletStore.setState(useWalletStore.getInitialState()));

/** Keeps one product's money from standing beside the other product's games until the balances are read again. */
export const followPlayedProduct = () =>
  useJurisdictionStore.subscribe(({ product }, before) => {
    const { balances } = useWalletStore.getState();
    if (balances && product !== before.product) showPlayed(balances);
  });

/** Keeps a guest's play money from standing as that of whoever signs in, until their own balances are read. */
export const dropPlayMoney = () =>
  user.subscribe(() => {
    const { balances } = useWalletStore.getState();
    if (user.guest || !balances || balances.wallet !== balances.fantasy_wallet) return;
    const { walletLoading, ...nothing } = useWalletStore.getInitialState();
    useWalletStore.setState(nothing);
  });

const reload = () => void useWalletStore.getState().actions.loadUserWallet();

/** The wallet of the product being played, read anew whenever the screen is returned to. */
export function useWallet() {
  useResumeEffect(reload);
  return useWalletStore();
}
