import { useSbkBetSlipStore } from "../betslip/betSlipStore";

/** For whatever a press beside the fields means: the stake is typed. */
export const closePad = () => useSbkBetSlipStore.getState().actions.setShowKeyboard(false);
