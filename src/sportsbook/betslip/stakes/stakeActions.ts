import { GASbkEvents } from "../../../foundation/analytics/GASbkEvents";
import type { UserSettings } from "../../../session/account/userSettings";
import { scheduleAutoAccept } from "../prices/acceptance";
import type { SlipAccess } from "../slip";
import { type BetTypes, betTypeOf } from "../vocabulary";
import { changeStake, toggleStakeCurrency } from "./bets";

/** Actions for entering stakes, and for the user's settings. */
export const stakeActions = (slip: SlipAccess) => {
  const { set, setAndPausePresses } = slip;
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
    /** Closes the pad unless the edited stake is on the tab with these bets, which has just been focused. */
    closePadUnlessOnTab: (betType: BetTypes) =>
      set(({ editBetId, showKeyboard }) => ({
        showKeyboard: showKeyboard && editBetId !== null && betTypeOf(editBetId) === betType,
      })),
    updateUserSettings(userSettings: UserSettings) {
      setAndPausePresses({ userSettings });
      scheduleAutoAccept(slip);
    },
  };
};
