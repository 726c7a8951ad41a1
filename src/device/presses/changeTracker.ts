/** The time in ms that a user needs at least to read a change. */
export const CHANGE_READING_TIME = 400;

export type ChangeTracker = ReturnType<typeof createChangeTracker>;

/**
 * Tracks when something last changed. A press right after the change was meant for what was there before. `readingTime` is in
 * milliseconds.
 */
export function createChangeTracker(readingTime = CHANGE_READING_TIME) {
  let changedAt = Number.NEGATIVE_INFINITY;
  return {
    noteChange() {
      changedAt = performance.now();
    },
    hasChangedRecently: () => performance.now() < changedAt + readingTime,
    hasChangedSince: (time: number) => changedAt >= time,
  };
}
