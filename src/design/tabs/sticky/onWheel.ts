/** A phone has no wheel. */
export const onWheel = (_turn: (distance: number) => void): object => ({});
