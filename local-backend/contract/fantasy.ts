/**
 * Fields that the Picks API may never send, by type, because only parts of its documentation mention them. It sends all
 * others, with null for unknown values.
 */
export const unpromisedFields: Record<string, readonly string[]> = {
  Team: ["league", "sport"],
  PickOutput: ["sport"],
};
