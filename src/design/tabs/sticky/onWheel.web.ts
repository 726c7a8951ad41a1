/** Props of a view that hears the mouse's wheel, and the moves of a trackpad. */
export const onWheel = (turn: (distance: number) => void): object => ({
  onWheel: ({ deltaY }: WheelEvent) => turn(deltaY),
});
