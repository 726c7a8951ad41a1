import { setTimeout as wait } from "node:timers/promises";
import { clock } from "../../core/clock.ts";
import { checkUserOrGuest, morvaneRoutes } from "../../core/morvane.ts";
import { refuse, type Service, type ServiceRequest, type ServiceResponse } from "../../core/service.ts";
import { defineSwitch } from "../../core/switches.ts";
import { findMatch, leagues, type Match, matches, type SportName } from "../../world/sports/matches.ts";
import type { Team } from "../../world/sports/teams.ts";
import { type Market, marketsOf } from "../../world/sportsbook/markets.ts";
import { marketCategories } from "../../world/sportsbook/marketTemplate.ts";
import { aLeague, anEvent, describeTeam } from "../../world/sportsbook/records.ts";
import { allowsSameGame } from "../../world/sportsbook/sameGame.ts";

const catalogueSwitch = defineSwitch("sportsbook.catalogue", ["fine", "refused", "malformed", "slow"]);

const playerPropsSwitch = defineSwitch("sportsbook.playerProps", ["fine", "refused", "slow"]);

async function applyPlayerPropsSwitch() {
  if (playerPropsSwitch.value === "refused") refuse(503, "service_unavailable", "Player props are unavailable.");
  if (playerPropsSwitch.value === "slow") await wait(3000);
}

const sportIds: Record<SportName, string> = {
  "American Football": "233",
  Baseball: "234",
  Basketball: "235",
  "Ice Hockey": "236",
};

/** Finished games stay in the lists until this long after their start, in ms. */
const LISTED_AFTER_START = 4 * 3_600_000;

/** The ids of the one game without team colours, and of the one without logos. */
const gameWithoutColors = "nba-10";
const gameWithoutLogos = "mlb-9";

const describeTeamIn = ({ fantasyId }: Match, team: Team, origin: string) => ({
  ...describeTeam(team, origin),
  ...(fantasyId === gameWithoutLogos && { logo_url: "" }),
  ...(fantasyId === gameWithoutColors && { primary_color: "", secondary_color: "" }),
});

const winnerMarketOf = (match: Match) => marketsOf(match).find(({ market_type }) => market_type.code === "RESULT");

export function describeEvent(match: Match, { origin }: URL) {
  const [home, away] = winnerMarketOf(match)?.options ?? [];
  return {
    ...anEvent(),
    id: match.id,
    status: match.details.status,
    start_time: match.startsAt,
    sport: { id: sportIds[match.sport], name: match.sport },
    league: match.league,
    home_team: describeTeamIn(match, match.home, origin),
    away_team: describeTeamIn(match, match.away, origin),
    home_team_winner_odds: home?.odds,
    away_team_winner_odds: away?.odds,
    is_sgp_enabled: allowsSameGame(match),
    event_details: match.details,
  };
}

/** Returns the categories that have markets, and how many. */
const countMarkets = (markets: Market[]) =>
  Object.values(marketCategories).flatMap((category) => {
    const count = markets.filter(({ market_category }) => market_category.id === category.id).length;
    return count ? { ...category, market_count: count } : [];
  });

/** Returns a market as the service sends it, with its player's team. */
export function describeMarket(market: Market, { origin }: URL) {
  const { player, event_id } = market;
  const match = findMatch(event_id);
  return { ...market, player: player && match && { ...player, team: describeTeamIn(match, player.team, origin) } };
}

/** Returns a key that all markets of one type share, for every event, line, team and player. `selections` counts the options. */
const marketTypeKey = ({ market_type: { code, params } }: Market) =>
  [code, params.selections, params.half, params.period, params.race_to].join();

/** The away team comes first. */
const sides = ["AWAY", "DRAW", "HOME"];
const sortOptionsBySide = ({ options }: Market) =>
  options.toSorted((one, other) => sides.indexOf(one.option_type.code) - sides.indexOf(other.option_type.code));

function groupMarkets(markets: Market[], url: URL) {
  return [...Map.groupBy(markets, marketTypeKey).values()].map((group) => {
    const first = group.find(({ is_main_line }) => is_main_line) ?? (group[0] as Market);
    return {
      market_type: first.market_type,
      layout: first.layout,
      markets: group.map((market) => ({ ...describeMarket(market, url), options: sortOptionsBySide(market) })),
    };
  });
}

const isListed = ({ startsAt, details }: Match) =>
  details.status !== "FINISHED" || startsAt > clock.now() - LISTED_AFTER_START;
const isLive = ({ details }: Match) => details.status === "LIVE";

/** Returns the listed matches of some leagues: live ones first, then by their start. */
function listMatches(leagueIds: string[], filter: "all" | "live") {
  const listed = matches
    .filter(({ league }) => leagueIds.includes(league.id))
    .filter(isListed)
    .sort((one, other) => one.startsAt - other.startsAt);
  const live = listed.filter(isLive);
  return filter === "live" ? live : [...live, ...listed.filter((match) => !isLive(match))];
}
const readFilter = ({ searchParams }: URL) => (searchParams.get("live") === "1" ? "live" : "all");

/** A league out of season: no events, no markets. */
const offSeasonLeague = { id: "34234", name: "NCAA", sport: "Basketball" };

function describeLeague({ id, name, sport }: { id: string; name: string; sport: string }) {
  const listed = listMatches([id], "all");
  return {
    ...aLeague(),
    id,
    name,
    sport: { name: sport },
    event_count: listed.length,
    live_event_count: listed.filter(isLive).length,
    market_categories: countMarkets(listed.flatMap(marketsOf)).map(({ market_count: _, ...category }) => category),
  };
}

const describeLeagues = () => [...leagues, offSeasonLeague].map(describeLeague);

/** Whether no option has become so likely that nobody would recommend a bet on the market. */
export const isContested = ({ options }: Market) => options.every(({ odds }) => odds >= 1.3);

/** One live and one upcoming game of each league. */
export const featuredMatches = () =>
  leagues.flatMap(({ id }) => {
    const listed = listMatches([id], "all");
    const live = listed.filter(isLive).find((match) => {
      const winner = winnerMarketOf(match);
      return winner && isContested(winner);
    });
    const upcoming = listed.find(({ details, startsAt }) => details.status === "NOTSTARTED" && startsAt > clock.now());
    return [live, upcoming].filter((match) => match !== undefined);
  });

export const requireMatch = ({ params }: ServiceRequest) =>
  findMatch(params.id) ?? refuse(404, "event_not_found", "There is no such event.");

/** Wraps a read of the catalogue with the failures that can be simulated. */
const withCatalogueSwitch =
  <Data>(read: (request: ServiceRequest) => Data | Promise<Data>) =>
  async (request: ServiceRequest): Promise<ServiceResponse<{ data: Data }>> => {
    checkUserOrGuest(request);
    if (catalogueSwitch.value === "refused") refuse(503, "service_unavailable", "The sportsbook is closed.");
    if (catalogueSwitch.value === "malformed") return { text: "<html>" };
    if (catalogueSwitch.value === "slow") await wait(3000);
    return { json: { data: await read(request) } };
  };

/** Leagues, events and markets. */
const catalogueService: Service = {
  routes: morvaneRoutes({
    "GET /events/featured": withCatalogueSwitch(({ url }) =>
      featuredMatches().map((match) => describeEvent(match, url)),
    ),
    "GET /events/:id": withCatalogueSwitch((request) => {
      const match = requireMatch(request);
      return { ...describeEvent(match, request.url), market_categories: countMarkets(marketsOf(match)) };
    }),
    "GET /events": withCatalogueSwitch(({ url }) => {
      const query = url.searchParams;
      const leagueIds = query.get("league_ids")?.split(",") ?? [];
      const listed = listMatches(leagueIds, readFilter(url));
      return listed.slice(0, Number(query.get("limit") ?? 200)).map((match) => describeEvent(match, url));
    }),
    "GET /events/:id/markets/:categoryId": withCatalogueSwitch(async (request) => {
      if (request.params.categoryId === marketCategories.player_props.id) await applyPlayerPropsSwitch();
      return groupMarkets(
        marketsOf(requireMatch(request)).filter(
          ({ market_category }) => market_category.id === request.params.categoryId,
        ),
        request.url,
      );
    }),
    "GET /leagues": withCatalogueSwitch(describeLeagues),
    "GET /leagues/:id": withCatalogueSwitch(
      ({ params }) =>
        describeLeagues().find(({ id }) => id === params.id) ??
        refuse(404, "league_not_found", "There is no such league."),
    ),
    "GET /leagues/:id/markets/:categoryId": withCatalogueSwitch(({ params, url }) => {
      const type = url.searchParams.get("market_type");
      const markets = listMatches([params.id ?? ""], readFilter(url))
        .flatMap(marketsOf)
        .filter(({ market_category }) => market_category.id === params.categoryId)
        .filter(({ market_type }) => !type || market_type.code === type);
      return groupMarkets(markets, url);
    }),
  }),
};

export default catalogueService;
