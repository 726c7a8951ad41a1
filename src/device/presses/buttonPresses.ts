let pressedAt = Number.NEGATIVE_INFINITY;

/** To be called by what leads on when it is pressed. */
export function noteButtonPress() {
  pressedAt = performance.now();
}

/** When a button was last pressed, by `performance.now()`. A tap beside all buttons and a stray second tap don't count. */
export const lastButtonPress = () => pressedAt;
