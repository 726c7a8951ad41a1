import { useSbkBetSlipStore } from "../../../sportsbook/betslip/betSlipStore";
import type { Decorator } from "../../story";
import { TemporaryStoreState } from "../../TemporaryStoreState";

const { clearBetSlip } = useSbkBetSlipStore.getState().actions;

/** Gives a story an empty bet slip. */
export const BetslipStoreWrapper: Decorator = (Story, { args }) => (
  <TemporaryStoreState store={useSbkBetSlipStore} setUp={clearBetSlip}>
    <Story {...args} />
  </TemporaryStoreState>
);
