/** In milliseconds. Whoever presses so soon after something has changed by itself can't have read of it. */
const UNREAD_FOR = 400;

export type News = ReturnType<typeof createNews>;

/** Holds presses back that were meant for what stood there before. */
export function createNews() {
  let cameAt = Number.NEGATIVE_INFINITY;
  return {
    come() {
      cameAt = performance.now();
    },
    isUnread: () => performance.now() < cameAt + UNREAD_FOR,
  };
}
