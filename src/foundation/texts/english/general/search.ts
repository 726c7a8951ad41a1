export const search = {
  no_results: "We couldn’t find any matches for “{{query}}” within this league.",
  no_results_found: "No results found",
  placeholder: "Search for players",
  trending_players: "Trending {{league}} Players",
} as const;
