/*
 * Serves the sportsbook's leagues, events and markets over HTTP and publishes match and odds
 * changes to realtime channels. Catalogue reads pass through one wrapper that checks the visitor
 * and can play a failure; only then do they filter, sort and describe the shared matches and
 * markets. Two listeners, registered when the module loads, turn updates of that same world into
 * messages. The control routes list matches, play them on and steer markets. Match updates that
 * are held back stay in memory between calls until the next update of their match or a reset.
 */
import { setTimeout as wait } from "node:timers/promises";
import { clock } from "../core/clock.ts";
import { checkVisitor, morvane } from "../core/morvane.ts";
import { onReset } from "../core/onReset.ts";
import { type Answer, type Call, readJson, refuse, type Service } from "../core/service.ts";
import { defineSwitch } from "../core/switches.ts";
import {
  findMarket,
  type Market,
  marketCategories,
  marketsOf,
  onMarketUpdate,
  type Steering,
  steerMarket,
} from "../world/markets.ts";
import {
  findMatch,
  leagues,
  type Match,
  type MatchDetails,
  matches,
  onMatchUpdate,
  playMatch,
  playMatchUntil,
  type SportName,
  scoreInMatch,
  type Team,
} from "../world/matches.ts";
import { publish } from "./realtime.ts";

const catalogueSwitch = defineSwitch("sportsbook.catalogue", ["answered", "refused", "malformed", "slow"]);
/** How match updates arrive. */
const feedSwitch = defineSwitch("sportsbook.feed", ["in order", "doubled", "out of order"]);

/**
 * The Record type demands an id for each `SportName`, so a new sport won't compile until it has
 * one here.
 */
const sportIds: Record<SportName, string> = {
  "American Football": "233",
  Baseball: "234",
  Basketball: "235",
  "Ice Hockey": "236",
};

/** Finished games stay in the lists for a while. */
const longestListed = 4 * 3_600_000;

/**
 * The picture's file name carries the short code and both colours. With the code ABC and the
 * colours #112233 and #445566 it is ABC-112233-445566.svg. The "#" has to be replaced, because in
 * a URL it starts the fragment, which a browser doesn't send to the server.
 */
const describeTeam = ({ id, name, alias, shortCode, primaryColor, secondaryColor }: Team, origin: string) => ({
  id,
  name,
  alias,
  short_code: shortCode,
  logo_url: `${origin}/services/pictures/teams/${shortCode}${primaryColor}${secondaryColor}.svg`.replaceAll("#", "-"),
  primary_color: primaryColor,
  secondary_color: secondaryColor,
});

/**
 * Gives the short form of an event that the lists use. Its `market_categories` stay empty here;
 * the route for a single event overwrites them with counts.
 */
function describeEvent(match: Match, { origin }: URL) {
  const winner = marketsOf(match).find(({ market_type }) => market_type.code === "RESULT");
  // The order of the options matters: the first is read as the home team's, the second as the away
  // team's. Without a "RESULT" market both are undefined, and so are the odds.
  const [home, away] = winner?.options ?? [];
  return {
    id: match.id,
    status: match.details.status,
    start_time: match.startsAt,
    sport: { id: sportIds[match.sport], name: match.sport },
    league: match.league,
    home_team: describeTeam(match.home, origin),
    away_team: describeTeam(match.away, origin),
    home_team_winner_odds: home?.odds,
    away_team_winner_odds: away?.odds,
    is_sgp_enabled: true,
    market_categories: [],
    event_details: match.details,
  };
}

const countMarkets = (markets: Market[]) =>
  Object.values(marketCategories).flatMap((category) => {
    // Categories without markets disappear from the result, because `flatMap` flattens the empty
    // array away. Three markets in one category and none in another give a single entry with a
    // `market_count` of 3.
    const count = markets.filter(({ market_category }) => market_category.id === category.id).length;
    return count ? { ...category, market_count: count } : [];
  });

/** The markets of one type belong together, whichever event and line they are for. */
function groupMarkets(markets: Market[]) {
  // `Map.groupBy` keeps the order in which the types first appear, so the groups follow the order
  // of the given markets.
  const groups = Map.groupBy(markets, ({ market_type }) => market_type.code);
  return [...groups.values()].map((group) => {
    // The main line speaks for the whole group; without one, the first market does. The cast holds
    // because `groupBy` creates a group only when it has a market to put into it.
    const first = group.find(({ is_main_line }) => is_main_line) ?? (group[0] as Market);
    return { market_type: first.market_type, layout: first.layout, markets: group };
  });
}

/**
 * The time counts from the start of a game, not from its end. A finished game that began three
 * hours ago is still listed, one that began five hours ago isn't. Games with another status are
 * listed whatever their start.
 */
const isListed = ({ startsAt, details }: Match) =>
  details.status !== "FINISHED" || startsAt > clock.now() - longestListed;
const isLive = ({ details }: Match) => details.status === "LIVE";

/**
 * Live games come first, then the earlier start wins. If only `other` is live, the first
 * difference is 1 and `other` moves ahead; if both or neither are, it is 0 and the start times
 * decide. `filter` makes a new array, so sorting leaves the order of the shared `matches` alone.
 */
const matchesOf = (leagueIds: string[], live: boolean) =>
  matches
    .filter((match) => leagueIds.includes(match.league.id) && (live ? isLive(match) : isListed(match)))
    .sort((one, other) => Number(isLive(other)) - Number(isLive(one)) || one.startsAt - other.startsAt);

/** A league out of season: no events, no markets. */
const restingLeague = { id: "34234", name: "NCAA", sport: "Basketball" };

/**
 * Counts use the same list as the event routes, finished games included while they are listed. A
 * league with nothing listed gets zero counts and no categories.
 */
function describeLeague({ id, name, sport }: { id: string; name: string; sport: string }) {
  const listed = matchesOf([id], false);
  return {
    id,
    name,
    sport: { name: sport },
    event_count: listed.length,
    live_event_count: listed.filter(isLive).length,
    market_categories: listed.length ? Object.values(marketCategories) : [],
  };
}

const describeLeagues = () => [...leagues, restingLeague].map(describeLeague);

/** One live and one coming game of each league. */
const featuredMatches = () =>
  leagues.flatMap(({ id }) => {
    const listed = matchesOf([id], false);
    // The list is sorted by start, so the first hit is the soonest game. A game that hasn't
    // started although its time has come is skipped.
    const next = listed.find(({ details, startsAt }) => details.status === "NOTSTARTED" && startsAt > clock.now());
    // An empty array stands for a missing game and vanishes in `flat`, so a league contributes
    // two, one or no games.
    return [listed.find(isLive) ?? [], next ?? []].flat();
  });

/**
 * The `??` relies on `refuse` not returning, which leaves callers with a match in hand.
 */
const matchOf = ({ params }: Call) => findMatch(params.id) ?? refuse(404, "event_not_found", "There is no such event.");

/** A read of the catalogue, with the failures that can be played. */
const catalogue =
  (read: (call: Call) => unknown) =>
  async (call: Call): Promise<Answer> => {
    // The visitor is checked before any scenario is played, so a bad request is treated alike
    // whatever the switch says.
    checkVisitor(call);
    if (catalogueSwitch.value === "refused") refuse(503, "service_unavailable", "The sportsbook is closed.");
    // The text isn't JSON, so a client that parses the answer fails at that step.
    if (catalogueSwitch.value === "malformed") return { text: "<html>" };
    // The read happens after the wait, so a slow answer still shows the state at the moment it is
    // sent.
    if (catalogueSwitch.value === "slow") await wait(3000);
    return { json: { data: read(call) } };
  };

function publishDetails(match: Match, details: MatchDetails) {
  publish(`event:${match.id}`, "match_update", details);
  publish(`league:${match.league.id}`, "match_update", details);
}

/**
 * Holds at most one update per match, the one that waits to be overtaken.
 */
const heldBack = new Map<Match, MatchDetails>();
// Without this, an update from before a reset could be published after it.
onReset(() => heldBack.clear());

onMatchUpdate((match) => {
  const { details } = match;
  const late = heldBack.get(match);
  // Removing the entry at once ends the pair, so the update after this one can be held back again.
  heldBack.delete(match);
  // Updates A, B, C and D of one match go out as B, A, D, C: A is held, B finds it and overtakes
  // it, and C starts the next pair. An update without a successor stays unpublished.
  if (feedSwitch.value === "out of order" && !late) {
    heldBack.set(match, details);
    return;
  }
  publishDetails(match, details);
  // This doesn't look at the switch, so an update held back earlier still goes out when the feed
  // has been switched to another value meanwhile.
  if (late) publishDetails(match, late);
  if (feedSwitch.value === "doubled") publishDetails(match, details);
});

// Sends one list of the changed options to three channels: the market's own, and the market's
// category within its event and within its league. Subscribers to more than one of them get the
// same update more than once.
onMarketUpdate((market, changed) => {
  const updates = changed.map(({ id, odds, status, published }) => ({
    id,
    odds,
    status,
    marketId: market.id,
    isMainLine: market.is_main_line,
    published,
  }));
  const group = `marketGroup:${market.market_category.id}`;
  const leagueId = findMatch(market.event_id)?.league.id;
  publish(`market:${market.id}`, "odds_update", updates);
  publish(`event:${market.event_id}:${group}`, "odds_update", updates);
  publish(`league:${leagueId}:${group}`, "odds_update", updates);
});

const sportsbook: Service = {
  routes: {
    [`GET ${morvane}/events/featured`]: catalogue(({ url }) =>
      featuredMatches().map((match) => describeEvent(match, url)),
    ),
    [`GET ${morvane}/events/:id`]: catalogue((call) => {
      const match = matchOf(call);
      // The counts must follow the spread, or the empty list from `describeEvent` would win.
      return { ...describeEvent(match, call.url), market_categories: countMarkets(marketsOf(match)) };
    }),
    [`GET ${morvane}/events`]: catalogue(({ url }) => {
      const asked = url.searchParams;
      // Without `league_ids` no league matches, and the answer is an empty list rather than all
      // events.
      const leagueIds = asked.get("league_ids")?.split(",") ?? [];
      const listed = matchesOf(leagueIds, asked.get("live") === "1");
      // The cut comes after sorting, so a limit of 2 with one live and three coming games leaves
      // the live one and the soonest.
      return listed.slice(0, Number(asked.get("limit") ?? 200)).map((match) => describeEvent(match, url));
    }),
    [`GET ${morvane}/events/:id/markets/:categoryId`]: catalogue((call) =>
      groupMarkets(
        marketsOf(matchOf(call)).filter(({ market_category }) => market_category.id === call.params.categoryId),
      ),
    ),
    [`GET ${morvane}/leagues`]: catalogue(describeLeagues),
    [`GET ${morvane}/leagues/:id`]: catalogue(
      ({ params }) =>
        describeLeagues().find(({ id }) => id === params.id) ??
        refuse(404, "league_not_found", "There is no such league."),
    ),
    [`GET ${morvane}/leagues/:id/markets/:categoryId`]: catalogue(({ params, url }) => {
      // Optional: when it is missing, markets of all types in the category are returned.
      const type = url.searchParams.get("market_type");
      const listed = matchesOf([params.id ?? ""], url.searchParams.get("live") === "1").flatMap(marketsOf);
      return groupMarkets(
        listed.filter(
          ({ market_category, market_type }) =>
            market_category.id === params.categoryId && (!type || market_type.code === type),
        ),
      );
    }),

    /** Every match with the id and the moment it stands at. */
    "GET /services/control/matches": () => ({
      json: matches.map(({ id, league, away, home, startsAt, details }) => ({
        id,
        game: `${league.name}: ${away.shortCode} ${details.away_score} @ ${home.shortCode} ${details.home_score}`,
        startsAt: new Date(startsAt).toISOString(),
        status: details.status,
        period: details.period_name,
      })),
    }),
    /** Plays a match on for some seconds or to a period by its name ("end" for the end), or lets a side score. */
    "POST /services/control/matches/:id": (call) => {
      type Wish = { seconds?: number; until?: string; score?: { side: "home" | "away"; points: number } };
      const { seconds, until, score } = readJson<Wish>(call);
      const match = matchOf(call);
      // The wishes are applied in this order, so one request can play to a period and then score
      // in it. Absent parts are skipped, as are zero seconds.
      if (seconds) playMatch(match, seconds);
      if (until) playMatchUntil(match, until);
      if (score) scoreInMatch(match, score.side, score.points);
      return { json: match.details };
    },
    /** Suspends, unpublishes or reprices a market: `{ "status": "SUSPENDED", "odds": { "700000011": 2.5 } }`. */
    "POST /services/control/markets/:id": (call) => {
      const market = findMarket(call.params.id) ?? refuse(404, "market_not_found", "There is no such market.");
      steerMarket(market, readJson<Steering>(call));
      return { json: market };
    },
  },
};

export default sportsbook;
