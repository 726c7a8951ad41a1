// The timing of the loading animation: three dots that move up and down, one after the other.

/** How long a dot takes for one move up or down. */
export const MOVE_MS = 500;
const LAST_DOT = 2;
const MOVES_PER_ROUND = 3;

/** The pause before each of a dot's moves, in ms. */
const getPause = (dotIndex: number) => 100 * dotIndex;

/** The last dot has the longest pauses, and the others wait for it at the end of a round. */
const ROUND_MS = MOVES_PER_ROUND * (getPause(LAST_DOT) + MOVE_MS);
/** The animation repeats after two rounds. */
export const BOUNCE_MS = 2 * ROUND_MS;

/** Returns a dot's moves: up, down and back in the first round, then down, up and back in the second. */
export const bounceMoves = (dotIndex: number) =>
  [-4, 4, 0, 4, -4, 0].map((offset, index) => {
    const pause = getPause(dotIndex);
    const roundStart = Math.floor(index / MOVES_PER_ROUND) * ROUND_MS;
    const previousMoves = (index % MOVES_PER_ROUND) * (pause + MOVE_MS);
    const start = roundStart + previousMoves + pause;
    return { offset, start, end: start + MOVE_MS };
  });
