import type { PropsWithChildren } from "react";
import { useSbkBetSlipStore } from "../../../sportsbook/betslip/betSlipStore";
import { BorrowedStore } from "../../BorrowedStore";

const { clearBetSlip } = useSbkBetSlipStore.getState().actions;

/** An empty bet slip for a story. */
export const BetslipStoreWrapper = ({ children }: PropsWithChildren) => (
  <BorrowedStore store={useSbkBetSlipStore} fill={clearBetSlip}>
    {children}
  </BorrowedStore>
);
