/**
 * Fields that the real Picks API might not send, by type: only parts of its documentation mention them. In tests the
 * local back end always responds with null for these fields.
 */
export const uncertainFields: Record<string, readonly string[]> = {
  Team: ["league", "sport"],
  PickOutput: ["sport"],
};
