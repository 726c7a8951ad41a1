import type { PropsWithChildren } from "react";
import { useSbkBetSlipStore } from "../../../sportsbook/betslip/betSlipStore";
import { BorrowedStore } from "../../BorrowedStore";
import type { mockBet } from "./selectionMock";

const { addSelection, clearBetSlip } = useSbkBetSlipStore.getState().actions;

type Props = PropsWithChildren<{ mockData: typeof mockBet }>;

/** Gives a story a bet slip with one selection. */
export const BetslipStoreWrapper = ({ mockData: { option, market, events }, children }: Props) => (
  <BorrowedStore
    store={useSbkBetSlipStore}
    fill={() => {
      clearBetSlip();
      addSelection(option, market, events, () => {});
    }}
  >
    {children}
  </BorrowedStore>
);
