type EventList = { leagueId: string; live?: boolean; limit?: number };
type FeaturedBets = { leagueId?: string; eventId?: string; limit?: number };
type LeagueMarkets = { leagueId: string; marketCategoryId: string; live?: boolean; marketType?: string };

/** The query keys of events. Refetching `all` reaches every query below it. */
export const eventKeys = {
  all: ["event"],
  featured: () => ["event", "featured"],
  list: () => ["event", "list"],
  byLeague: (list: EventList) => ["event", "list", list],
  byId: (eventId: string) => ["event", { eventId }],
  /** The event as Picks reads it, with another jurisdiction than the sportsbook. */
  inPicks: (eventId: string) => ["event", "picks", { eventId }],
  marketCategories: (eventId: string, categoryId: string) => ["event", { eventId }, "market-categories", categoryId],
};

export const featuredLeagueKeys = {
  all: ["featured-league"],
  events: () => ["featured-league", "events"],
  eventsByLeague: (leagueId: string) => ["featured-league", "events", { leagueId }],
  marketCategories: (markets: LeagueMarkets) => ["featured-league", "market-categories", markets],
};

export const leagueKeys = {
  all: ["league"],
  getLeague: (leagueId: string) => ["league", { leagueId }],
  marketCategories: (markets: LeagueMarkets) => ["league", "market-categories", markets],
};

/** The query keys of ready-made bets. */
export const featuredBetsKeys = {
  all: ["featured-bets"],
  list: (request: FeaturedBets) => ["featured-bets", request],
};
