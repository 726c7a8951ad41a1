/** In milliseconds: nobody can have read what came later than that. */
export const READING_TIME = 400;

export type News = ReturnType<typeof createNews>;

/**
 * Tells whether something has changed so lately that nobody can have read of it: a press was meant for what stood there
 * before. `unreadFor` is in milliseconds.
 */
export function createNews(unreadFor = READING_TIME) {
  let cameAt = Number.NEGATIVE_INFINITY;
  return {
    come() {
      cameAt = performance.now();
    },
    isUnread: () => performance.now() < cameAt + unreadFor,
    cameAfter: (time: number) => cameAt >= time,
  };
}
