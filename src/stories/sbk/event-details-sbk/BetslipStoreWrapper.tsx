import { useSbkBetSlipStore } from "../../../sportsbook/betslip/betSlipStore";
import { BorrowedStore } from "../../BorrowedStore";
import type { Decorator } from "../../story";

const { clearBetSlip } = useSbkBetSlipStore.getState().actions;

/** An empty bet slip for a story. */
export const BetslipStoreWrapper: Decorator = (Story, { args }) => (
  <BorrowedStore store={useSbkBetSlipStore} fill={clearBetSlip}>
    <Story {...args} />
  </BorrowedStore>
);
