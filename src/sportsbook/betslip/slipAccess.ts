import type { SbkBetSlipState } from "./slip";

type Change = Partial<SbkBetSlipState> | ((state: SbkBetSlipState) => Partial<SbkBetSlipState>);

/** How actions reach the slip's store, which is made of them. What changes it can be awaited: the device has stored it then. */
export type SlipAccess = {
  get: () => SbkBetSlipState;
  /** For what the user does. */
  set: (change: Change) => unknown;
  /** For what comes by itself: where it changes what a press stands for, one counts only once that could be read. */
  receive: (change: Change) => unknown;
};
