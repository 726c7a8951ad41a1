export const lobby_sbk = {
  featured_events: "Featured events",
} as const;
