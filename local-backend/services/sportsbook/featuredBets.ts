import { checkVisitor, morvane } from "../../core/morvane.ts";
import type { Service } from "../../core/service.ts";
import type { Match } from "../../world/sports/matches.ts";
import { type Market, marketsOf } from "../../world/sportsbook/markets.ts";
import { sameGameOdds } from "../../world/sportsbook/sameGame.ts";
import { describeEvent, featuredMatches } from "./catalogue.ts";

type Choice = { match: Match; market: Market; option: Market["options"][number] };

/** The first outcome of the match's main lines: who wins, by how much, how many points. */
const choicesIn = (match: Match) =>
  marketsOf(match).flatMap((market): Choice[] => {
    const [option] = market.options;
    return market.published && market.is_main_line && option ? [{ match, market, option }] : [];
  });

const round = (odds: number) => Math.round(odds * 100) / 100;

function describe(name: string, choices: Choice[], url: URL) {
  const games = [...Map.groupBy(choices, ({ match }) => match)];
  const combined = games.filter(([, ofGame]) => ofGame.length > 1);
  const sgpOdds = Object.fromEntries(combined.map(([{ id }, ofGame]) => [id, sameGameOdds(ofGame) ?? 1]));
  const priceOf = ([{ id }, ofGame]: (typeof games)[number]) => sgpOdds[id] ?? ofGame[0]?.option.odds ?? 1;
  const betType = choices.length === 1 ? "SINGLE" : games.length === 1 ? "SGP" : combined.length ? "SGP+" : "COMBO";
  return {
    id: `featured-${choices.map(({ option }) => option.id).join("-")}`,
    bet_type: betType,
    odds: { total_odds: round(games.reduce((product, game) => product * priceOf(game), 1)), sgp_odds: sgpOdds },
    featured_bet_details: {
      bet_name: name,
      display_name: "",
      description: "",
      header_image: "",
      featured_bet_type: "PREBUILT_BET",
    },
    pre_built_details: { prebuilt_bet_type: "STANDARD", sponsor_image: "" },
    events: games.map(([match, ofGame]) => ({
      ...describeEvent(match, url),
      selections: ofGame.map(({ market, option }) => ({
        id: `${market.id}-${option.id}`,
        odds: option.odds,
        result: "PENDING",
        option,
        market,
      })),
    })),
  };
}

/** One bet of each kind, made of the games that are featured. */
function featuredBets(url: URL) {
  const asked = url.searchParams;
  const isAsked = ({ id, league }: Match) =>
    [id, null].includes(asked.get("event_id")) && [league.id, null].includes(asked.get("league_id"));
  const games = featuredMatches()
    .filter(isAsked)
    .map(choicesIn)
    .filter((choices) => choices.length > 1);
  const [first = [], second = []] = games;
  const kinds: [string, Choice[]][] = [
    ["One winner", first.slice(0, 1)],
    ["A whole game", first.slice(0, 2)],
    ["Two winners", second.length ? [...first.slice(0, 1), ...second.slice(0, 1)] : []],
    ["A game and a winner", second.length ? [...first.slice(0, 2), ...second.slice(0, 1)] : []],
  ];
  const offered = kinds.filter(([, choices]) => choices.length).map(([name, choices]) => describe(name, choices, url));
  return offered.slice(0, Number(asked.get("limit") ?? offered.length));
}

const featuredBetsService: Service = {
  routes: {
    [`GET ${morvane}/events/featured-bets`]: (call) => {
      checkVisitor(call);
      return { json: { data: featuredBets(call.url) } };
    },
  },
};

export default featuredBetsService;
