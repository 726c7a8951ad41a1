import type { SbkBetSlipState } from "../slip";

/** How actions reach the slip's store, which is made of them. */
export type SlipAccess = {
  get: () => SbkBetSlipState;
  set: (change: Partial<SbkBetSlipState> | ((state: SbkBetSlipState) => Partial<SbkBetSlipState>)) => void;
};
