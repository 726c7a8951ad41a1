type MatchUpdates = {
  /** Takes one live match update, as the realtime service sent it. */
  handle: (update: unknown) => void;
};

/** Where live match updates go. `sports` fills it in. */
export const matchUpdates: MatchUpdates = { handle: () => {} };
