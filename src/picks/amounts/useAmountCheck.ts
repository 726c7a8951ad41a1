import type { Currency, GameMode } from "../../foundation/graphql/enumerations";
import { useUserLimits } from "../../session/account/userLimits";
import { useWalletStore } from "../../session/wallet/playedWallet";
import { validateEntryAmount } from "../slip/entryAmounts";
import { useBetslipStore } from "../slip/pickSlipStore";

/** Judges amounts for a game mode. Its caller is redrawn when something has changed that the answer rests on. */
export function useAmountCheck(gameMode: GameMode) {
  useWalletStore(({ wallet }) => wallet);
  useUserLimits();
  const validation = useBetslipStore(({ validationData }) => validationData[gameMode].betValidation);
  return (amount: number, currency: Currency) => validateEntryAmount(amount, currency, validation);
}
