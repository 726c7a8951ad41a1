/** The drawn stake fields, or the notices in their place, by bet id. */
export const stakeFields = new Map<string, { focus: (options: FocusOptions) => void }>();

/** Moves keyboard and screen reader to a stake, which opens the pad. Else a browser would scroll a sliding tab out of place. */
export const focusStake = (betId: string) => stakeFields.get(betId)?.focus({ preventScroll: true });
