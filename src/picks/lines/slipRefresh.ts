/** What lines ask of the slip, which fills it in. */
export const slipRefresh = {
  /** Reads the slip's events anew and asks the user about picks that have changed or are gone. */
  syncPicks: async (_reason: { expectError: boolean }) => {},
};
