/** Where a leg stands on the line that joins all legs of a bet. */
export type LegPlace = {
  /** Of its event. */
  isFirstLeg: boolean;
  isLastLeg: boolean;
  isLastEvent: boolean;
};
