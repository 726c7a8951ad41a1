import { GASbkEvents } from "../../../foundation/analytics/GASbkEvents";
import type { UserSettings } from "../../../session/account/userSettings";
import { scheduleAutoAccept } from "../prices/acceptance";
import type { SlipAccess, StakeConstraints } from "../slip";
import { type BetTypes, betTypeOf } from "../vocabulary";
import { changeStake, toggleStakeCurrency } from "./bets";

/** What the slip's screen changes while stakes are entered. */
export const stakeActions = (slip: SlipAccess) => {
  const { set, receive } = slip;
  return {
    updateStake: (betId: string, stake: number, displayStake: string, betType: BetTypes) =>
      set((state) => changeStake(state, betId, stake, displayStake, betType)),
    toggleUseKivoBucks() {
      GASbkEvents.toggleCurrency();
      set(toggleStakeCurrency);
    },
    /** The pad takes over the money that was chosen for the bet: the next key must not change it. */
    setEditingBet: (editBetId: string | null) =>
      set(({ bets, useKivoBucks }) => ({
        editBetId,
        useKivoBucks: bets[editBetId ?? ""]?.isKivoBucks ?? useKivoBucks,
      })),
    setShowKeyboard: (showKeyboard: boolean) => set({ showKeyboard }),
    /** The tab with these bets has come to the front. The pad doesn't stay for a field that is out of sight. */
    showBets: (betType: BetTypes) =>
      set(({ editBetId, showKeyboard }) => ({
        showKeyboard: showKeyboard && editBetId !== null && betTypeOf(editBetId) === betType,
      })),
    updateStakeConstraints: (stakeConstraints: StakeConstraints) => receive({ stakeConstraints }),
    updateStakeLimit: (marketsKey: string, limit: number) =>
      receive(({ stakeLimits }) => ({ stakeLimits: { ...stakeLimits, [marketsKey]: limit } })),
    updateUserSettings(userSettings: UserSettings) {
      receive({ userSettings });
      scheduleAutoAccept(slip);
    },
  };
};
