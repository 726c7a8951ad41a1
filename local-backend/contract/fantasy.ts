/**
 * Fields that the Picks API doesn't promise, by the type of the record: not all of its descriptions have them. Of all others
 * it may leave out what it doesn't know.
 */
export const unpromised: Record<string, readonly string[]> = {
  Team: ["league", "sport"],
  PickOutput: ["sport"],
};
