import { Currency } from "../../../foundation/graphql/enumerations";
import type { UserSettings } from "../../../session/account/userSettings";
import { changeBet, changeStake } from "../changes/bets";
import type { BetSubmissionStatus, BetTypes, StakeInputErrors, TotalStakeErrors } from "../vocabulary";
import type { SlipAccess } from "./slipAccess";

/** What the slip's screen changes while stakes are entered. */
export const betActions = ({ get, set }: SlipAccess) => ({
  updateStake: (betId: string, stake: number, displayStake: string, betType: BetTypes) =>
    set((state) => changeStake(state, betId, stake, displayStake, betType)),
  updateStakeCurrency: (betId: string, currency: Currency) =>
    set((state) => changeBet(state, betId, { isKivoBucks: currency === Currency.Fre })),
  /** Turns the number pad to free money or back, and with it the stake that is being typed. */
  toggleUseKivoBucks() {
    const { editBetId, useKivoBucks } = get();
    set({ useKivoBucks: !useKivoBucks });
    if (editBetId !== null) set((state) => changeBet(state, editBetId, { isKivoBucks: !useKivoBucks }));
  },
  updateStakeInputErrors: (betId: string, stakeInputError?: StakeInputErrors) =>
    set((state) => (state.bets[betId] ? changeBet(state, betId, { stakeInputError }) : state)),
  updateTotalStakeErrors: (totalStakeErrors: TotalStakeErrors[]) => set({ totalStakeErrors }),
  /** The pad takes over the currency of a stake that is already there: the next key must not change it. */
  setEditingBet: (editBetId: string | null) =>
    set(({ bets, useKivoBucks }) => {
      const bet = editBetId === null ? undefined : bets[editBetId];
      return { editBetId, useKivoBucks: bet?.stake ? bet.isKivoBucks === true : useKivoBucks };
    }),
  setShowKeyboard: (showKeyboard: boolean) => set({ showKeyboard }),
  updateUserSettings: (userSettings: UserSettings) => set({ userSettings }),
  updateBetSubmissionStatus: (betSubmissionStatus: BetSubmissionStatus) =>
    set({ betSubmissionStatus, submittedBets: {}, betSubmissionStartTime: null }),
});
