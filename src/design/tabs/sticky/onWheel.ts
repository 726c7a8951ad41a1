/** Phones have no mouse wheel. */
export const onWheel = (_turn: (distance: number) => void): object => ({});
