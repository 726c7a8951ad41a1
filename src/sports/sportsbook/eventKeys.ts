type EventList = { leagueId: string; live?: boolean; limit?: number };
type FeaturedBets = { leagueId?: string; eventId?: string; limit?: number };
type LeagueMarkets = { leagueId: string; marketCategoryId: string; live?: boolean; marketType?: string };

/** Where the query cache keeps events. Refreshing `all` reaches every read below it. */
export const eventKeys = {
  all: ["event"],
  featured: () => ["event", "featured"],
  list: () => ["event", "list"],
  byLeague: (list: EventList) => ["event", "list", { ...list }],
  byId: (eventId: string) => ["event", { eventId }],
  marketCategories: (eventId: string, categoryId: string) => ["event", { eventId }, "market-categories", categoryId],
};

/** The same for the sections of featured leagues. */
export const featuredLeagueKeys = {
  all: ["featured-league"],
  events: () => ["featured-league", "events"],
  eventsByLeague: (leagueId: string) => ["featured-league", "events", { leagueId }],
  marketCategories: (markets: LeagueMarkets) => ["featured-league", "market-categories", { ...markets }],
};

/** The same for leagues and their markets. */
export const leagueKeys = {
  all: ["league"],
  getLeague: (leagueId: string) => ["league", { leagueId }],
  marketCategories: (markets: LeagueMarkets) => ["league", "market-categories", markets],
};

/** The same for ready-made bets. */
export const featuredBetsKeys = {
  all: ["featured-bets"],
  list: (asked: FeaturedBets) => ["featured-bets", { ...asked }],
};
