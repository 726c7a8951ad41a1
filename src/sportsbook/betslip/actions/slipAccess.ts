import type { SbkBetSlipState } from "../slip";

/** How actions reach the slip's store, which is made of them. */
export type SlipAccess = {
  get: () => SbkBetSlipState;
  /** What it gives can be awaited: the device has stored the change then. */
  set: (change: Partial<SbkBetSlipState> | ((state: SbkBetSlipState) => Partial<SbkBetSlipState>)) => unknown;
};
