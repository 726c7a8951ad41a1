import { GASbkEvents } from "../../../foundation/analytics/GASbkEvents";
import type { UserSettings } from "../../../session/account/userSettings";
import { scheduleAutoAccept } from "../prices/acceptance";
import type { SlipAccess, StakeConstraints } from "../slip";
import { type BetTypes, betTypeOf } from "../vocabulary";
import { changeStake, toggleStakeCurrency } from "./bets";

/** Actions for entering stakes. */
export const stakeActions = (slip: SlipAccess) => {
  const { set, applyServerChange } = slip;
  return {
    updateStake: (betId: string, stake: number, displayStake: string, betType: BetTypes) =>
      set((state) => changeStake(state, betId, stake, displayStake, betType)),
    toggleUseKivoBucks() {
      GASbkEvents.toggleCurrency();
      set(toggleStakeCurrency);
    },
    /** Also switches the pad to the bet's currency, so that the next digit doesn't change the bet's currency. */
    setEditingBet: (editBetId: string | null) =>
      set(({ bets, useKivoBucks }) => ({
        editBetId,
        useKivoBucks: bets[editBetId ?? ""]?.isKivoBucks ?? useKivoBucks,
      })),
    setShowKeyboard: (showKeyboard: boolean) => set({ showKeyboard }),
    /** Call it when the tab with these bets is focused. Closes the pad if the edited stake is on the other tab. */
    closePadOfOtherTab: (betType: BetTypes) =>
      set(({ editBetId, showKeyboard }) => ({
        showKeyboard: showKeyboard && editBetId !== null && betTypeOf(editBetId) === betType,
      })),
    updateStakeConstraints: (stakeConstraints: StakeConstraints) => applyServerChange({ stakeConstraints }),
    updateStakeLimit: (marketsKey: string, limit: number) =>
      applyServerChange(({ stakeLimits }) => ({ stakeLimits: { ...stakeLimits, [marketsKey]: limit } })),
    updateUserSettings(userSettings: UserSettings) {
      applyServerChange({ userSettings });
      scheduleAutoAccept(slip);
    },
  };
};
