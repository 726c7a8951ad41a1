/** Returns props that report turns of the mouse wheel: none on phones. */
export const getWheelProps = (_onTurn: (distance: number) => void): object => ({});
