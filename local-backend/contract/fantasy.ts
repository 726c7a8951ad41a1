/**
 * Fields that the Picks API doesn't promise, by type, because only parts of its documentation mention them. All others
 * may be null if the value is unknown.
 */
export const unpromisedFields: Record<string, readonly string[]> = {
  Team: ["league", "sport"],
  PickOutput: ["sport"],
};
