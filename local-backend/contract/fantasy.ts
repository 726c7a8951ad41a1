/**
 * Fields that the Picks API doesn't promise, by type: not all of its documentation has them. All others may be null if the
 * value is unknown.
 */
export const unpromised: Record<string, readonly string[]> = {
  Team: ["league", "sport"],
  PickOutput: ["sport"],
};
