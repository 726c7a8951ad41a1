import type { PropsWithChildren } from "react";
import { useSbkBetSlipStore } from "../../../sportsbook/betslip/betSlipStore";
import { TemporaryStoreState } from "../../TemporaryStoreState";
import type { mockBet } from "./selectionMock";

const { addSelection, clearBetSlip } = useSbkBetSlipStore.getState().actions;

type Props = PropsWithChildren<{ mockData: typeof mockBet }>;

/** Gives a story a bet slip with one selection. */
export const BetslipStoreWrapper = ({ mockData: { option, market, events: event }, children }: Props) => (
  <TemporaryStoreState
    store={useSbkBetSlipStore}
    setUp={() => {
      clearBetSlip();
      addSelection(option, market, event, () => {});
    }}
  >
    {children}
  </TemporaryStoreState>
);
