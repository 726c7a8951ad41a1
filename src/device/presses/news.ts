export type News = ReturnType<typeof createNews>;

/**
 * Tells whether something has changed so lately that nobody can have read of it: a press was meant for what stood there
 * before. `unreadFor` is in milliseconds.
 */
export function createNews(unreadFor = 400) {
  let cameAt = Number.NEGATIVE_INFINITY;
  return {
    come() {
      cameAt = performance.now();
    },
    isUnread: () => performance.now() < cameAt + unreadFor,
    cameAfter: (time: number) => cameAt >= time,
  };
}
