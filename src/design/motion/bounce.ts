export const MOVE_MS = 500;
const LAST_PLACE = 2;
const delayOf = (place: number) => 100 * place;

/** After every third move the dots wait for the last one. */
const ROUND_MS = 3 * (delayOf(LAST_PLACE) + MOVE_MS);
export const BOUNCE_MS = 2 * ROUND_MS;

/** The moves of a dot: up, down and back, then the same the other way round. */
export const bounceMoves = (place: number) =>
  [-4, 4, 0, 4, -4, 0].map((offset, index) => {
    const round = Math.floor(index / 3) * ROUND_MS;
    const start = round + (index % 3) * (delayOf(place) + MOVE_MS) + delayOf(place);
    return { offset, start, end: start + MOVE_MS };
  });
