/** Returns props that report turns of the mouse wheel: none on phones. */
export const onWheel = (_onTurn: (distance: number) => void): object => ({});
