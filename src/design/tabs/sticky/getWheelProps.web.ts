/** Returns props that report turns of the mouse wheel and scrolling on a trackpad. */
export const getWheelProps = (onTurn: (distance: number) => void): object => ({
  onWheel: ({ deltaY }: WheelEvent) => onTurn(deltaY),
});
