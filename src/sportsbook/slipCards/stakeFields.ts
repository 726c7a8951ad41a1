/** The fields of stakes that are drawn, by their bets. */
export const stakeFields = new Map<string, { focus: (options: FocusOptions) => void }>();

/** Puts keyboard and screen reader on a stake, which opens the pad. Else a browser would scroll a sliding tab out of place. */
export const focusStake = (betId: string) => stakeFields.get(betId)?.focus({ preventScroll: true });
