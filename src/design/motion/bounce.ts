export const MOVE_MS = 500;
const LAST_DOT = 2;
const delayOf = (dotIndex: number) => 100 * dotIndex;

/** After every third move, the other dots wait for the last one. */
const ROUND_MS = 3 * (delayOf(LAST_DOT) + MOVE_MS);
export const BOUNCE_MS = 2 * ROUND_MS;

/** The moves of a dot: up, down and back, then down, up and back. */
export const bounceMoves = (dotIndex: number) =>
  [-4, 4, 0, 4, -4, 0].map((offset, index) => {
    const round = Math.floor(index / 3) * ROUND_MS;
    const start = round + (index % 3) * (delayOf(dotIndex) + MOVE_MS) + delayOf(dotIndex);
    return { offset, start, end: start + MOVE_MS };
  });
