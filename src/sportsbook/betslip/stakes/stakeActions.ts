import { Currency } from "../../../foundation/graphql/enumerations";
import type { UserSettings } from "../../../session/account/userSettings";
import { markChanges } from "../prices/acceptance";
import type { Means } from "../slip";
import type { SlipAccess } from "../slipAccess";
import type { BetTypes } from "../vocabulary";
import { changeBet, changeStake } from "./bets";

/** What the slip's screen changes while stakes are entered. */
export const stakeActions = (slip: SlipAccess) => {
  const { get, set, receive } = slip;
  return {
    updateStake: (betId: string, stake: number, displayStake: string, betType: BetTypes) =>
      set((state) => changeStake(state, betId, stake, displayStake, betType)),
    // The pad also turns to the other money by itself, where one is used up.
    updateStakeCurrency: (betId: string, currency: Currency) =>
      receive((state) => changeBet(state, betId, { isKivoBucks: currency === Currency.Fre })),
    /** Turns the number pad to free money or back, and with it the stake that is being typed. */
    toggleUseKivoBucks() {
      const { editBetId, useKivoBucks } = get();
      receive((state) => ({
        ...(editBetId === null ? state : changeBet(state, editBetId, { isKivoBucks: !useKivoBucks })),
        useKivoBucks: !useKivoBucks,
      }));
    },
    /** The pad takes over the currency of a stake that is already there: the next key must not change it. */
    setEditingBet: (editBetId: string | null) =>
      set(({ bets, useKivoBucks }) => {
        const bet = editBetId === null ? undefined : bets[editBetId];
        return { editBetId, useKivoBucks: bet?.stake ? bet.isKivoBucks === true : useKivoBucks };
      }),
    setShowKeyboard: (showKeyboard: boolean) => set({ showKeyboard }),
    updateMeans: (means: Means) => receive({ means }),
    updateStakeLimit: (marketsKey: string, limit: number) =>
      receive(({ stakeLimits }) => ({ stakeLimits: { ...stakeLimits, [marketsKey]: limit } })),
    updateUserSettings(userSettings: UserSettings) {
      receive({ userSettings });
      markChanges(slip);
    },
  };
};
