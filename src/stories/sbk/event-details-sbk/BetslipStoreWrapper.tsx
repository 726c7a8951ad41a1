import { useSbkBetSlipStore } from "../../../sportsbook/betslip/betSlipStore";
import { BorrowedStore } from "../../BorrowedStore";
import type { Decorator } from "../../story";

const { clearBetSlip } = useSbkBetSlipStore.getState().actions;

/** Gives a story an empty bet slip. */
export const BetslipStoreWrapper: Decorator = (Story, { args }) => (
  <BorrowedStore store={useSbkBetSlipStore} fill={clearBetSlip}>
    <Story {...args} />
  </BorrowedStore>
);
