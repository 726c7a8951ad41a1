import { createNews } from "./news";

/** In milliseconds. The first 200 to 350 of them a screen or sheet still moves. */
const UNREAD_FOR = 650;
/** In pixels: an impatient finger doesn't come down farther from where it was, and one that goes farther presses nothing. */
const REACH = 40;

type Press = { x: number; y: number; at: number; isSecond: boolean };

const isNear = (press: Press, x: number, y: number) => Math.hypot(x - press.x, y - press.y) < REACH;

const front = createNews(UNREAD_FOR);
let begun: Press | undefined;
let last: Press | undefined;

/** To be called when another screen, sheet or alert comes to the front, or what it has covered. */
export const noteNewFront = front.come;

/**
 * Whether the finger that came down last had been there before, and something else has come to the front since. Then the
 * press was meant for what is gone, and would pay, remove or accept something unread.
 */
export const isSecondPress = () => begun?.isSecond === true;

export function beginPress(x: number, y: number) {
  const isSecond = !!last && isNear(last, x, y) && front.cameAfter(last.at) && front.isUnread();
  begun = { x, y, at: performance.now(), isSecond };
  // An impatient finger taps on without reading: only a pause makes the next tap count.
  if (isSecond) front.come();
}

/** One that is held back belongs to the press before it. */
export function endPress(x: number, y: number) {
  if (begun && !begun.isSecond && isNear(begun, x, y)) last = begun;
}
