export const league_hub_sbk = {
  category_markets_unavailable_description:
    "Unfortunately, there are no markets available under this category at the moment. Stay patient, as new opportunities may arise soon. In the meantime, explore our other market groups!",
  featured_bets_unavailable: "Featured bets unavailable",
  featured_bets_unavailable_description: "No featured bets available. Check back later!",
  league_markets_unavailable_description:
    "Unfortunately, there are no markets available for this league at the moment. Stay patient, as new opportunities may arise soon. In the meantime, explore our other leagues!",
  markets_unavailable: "Markets unavailable",
  more_info: "More info",
} as const;
