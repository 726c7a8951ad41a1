/** Phones have no mouse wheel. */
export const onWheel = (_onTurn: (distance: number) => void): object => ({});
