import { setTimeout as wait } from "node:timers/promises";
import { checkUserOrGuest, morvaneRoutes } from "../../core/morvane.ts";
import type { Responses } from "../../core/responseTypes.ts";
import { refuse, type Service } from "../../core/service.ts";
import { defineSwitch } from "../../core/switches.ts";
import type { Match } from "../../world/sports/matches.ts";
import { type Market, marketsOf } from "../../world/sportsbook/markets.ts";
import { aFeaturedBet, aLeg } from "../../world/sportsbook/records.ts";
import { sameGameOdds } from "../../world/sportsbook/sameGame.ts";
import { describeEvent, describeMarket, featuredMatches } from "./catalogue.ts";

const betsSwitch = defineSwitch("sportsbook.featuredBets", ["fine", "with unusual ones", "refused", "slow", "none"]);

type Choice = { match: Match; market: Market; option: Market["options"][number] };

/** Returns a match's main lines on the winner and the total. */
const choicesIn = (match: Match) =>
  marketsOf(match).flatMap((market): Choice[] => {
    const [option] = market.options;
    const isMainType = market.market_category.type === "game_lines" && !market.market_type.code.includes("HANDICAP");
    return isMainType && market.published && market.is_main_line && option ? [{ match, market, option }] : [];
  });

const round = (odds: number) => Math.round(odds * 100) / 100;

type Offer = {
  name: string;
  choices: Choice[];
  presenter?: string;
  description?: string;
  picture?: string;
  sponsor?: string;
};

type FeaturedBet = NonNullable<Responses["GET /events/featured-bets"]["data"]>[number];

function describe(offer: Offer, url: URL): FeaturedBet {
  const { name, choices, presenter = "", description = "", picture, sponsor } = offer;
  const addressOf = (file?: string) => (file ? `${url.origin}/services/pictures/${file}.svg` : "");
  const games = [...Map.groupBy(choices, ({ match }) => match)];
  const combined = games.filter(([, ofGame]) => ofGame.length > 1);
  // The editors may have combined selections that exclude each other.
  const multiplied = (ofGame: Choice[]) => round(ofGame.reduce((product, { option }) => product * option.odds, 1));
  const sgpOdds = Object.fromEntries(
    combined.map(([{ id }, ofGame]) => [id, sameGameOdds(ofGame) ?? multiplied(ofGame)]),
  );
  const priceOf = ([{ id }, ofGame]: (typeof games)[number]) => sgpOdds[id] ?? ofGame[0]?.option.odds ?? 1;
  const betType = choices.length === 1 ? "SINGLE" : games.length === 1 ? "SGP" : combined.length ? "SGP+" : "COMBO";
  return {
    ...aFeaturedBet(),
    id: `featured-${choices.map(({ option }) => option.id).join("-")}`,
    bet_type: betType,
    odds: { total_odds: round(games.reduce((product, game) => product * priceOf(game), 1)), sgp_odds: sgpOdds },
    featured_bet_details: {
      bet_name: name,
      display_name: presenter,
      description,
      header_image: addressOf(picture),
      featured_bet_type: "PREBUILT_BET",
    },
    pre_built_details: { prebuilt_bet_type: sponsor ? "TALENT" : "STANDARD", sponsor_image: addressOf(sponsor) },
    events: games.map(([match, ofGame]) => ({
      ...describeEvent(match, url),
      selections: ofGame.map(({ market, option }) => aLeg(option, describeMarket(market, url))),
    })),
  };
}

const suspended = (choice: Choice): Choice => ({ ...choice, option: { ...choice.option, status: "SUSPENDED" } });
/** Returns the choice with outdated odds. */
const withOldOdds = (choice: Choice): Choice => ({
  ...choice,
  option: { ...choice.option, odds: round(choice.option.odds + 0.2) },
});

const story =
  "Three nights in a row the visitors have begun slowly and finished strong. Their bench is rested, the hosts play their third game in four days, and the last quarter is where that shows.";

/** Returns a bet of each kind on the featured games. Some have all optional details, some none. */
function featuredBets(url: URL) {
  const query = url.searchParams;
  const isRequested = ({ id, league }: Match) =>
    [id, null].includes(query.get("event_id")) && [league.id, null].includes(query.get("league_id"));
  const games = featuredMatches()
    .filter(isRequested)
    .map(choicesIn)
    .filter((choices) => choices.length > 1);
  const [first = [], second = [], third = []] = games;
  const ifTwoGames = (choices: Choice[]) => (second.length ? choices : []);
  const [winner] = third;
  const otherWinner = winner?.market.options[1];
  const offers: Offer[] = [
    {
      name: "A whole game",
      choices: first.slice(0, 2),
      presenter: "Sam Rivers",
      description: story,
      picture: "players/sam-rivers",
      sponsor: "leagues/FIZZ",
    },
    { name: "One winner", choices: first.slice(0, 1) },
    {
      name: "Two winners",
      choices: ifTwoGames([...first.slice(0, 1), ...second.slice(0, 1)]),
      presenter: "The night shift",
    },
    {
      name: "A game and a winner",
      choices: ifTwoGames([...first.slice(0, 2), ...second.slice(0, 1)]),
      description: story,
    },
  ];
  const unusual: Offer[] = [
    { name: "Closed for now", choices: ifTwoGames([...first.slice(1, 2), ...second.slice(1, 2).map(suspended)]) },
    { name: "Yesterday's price", choices: second.slice(1, 2).map(withOldOdds) },
    {
      name: "Both can't win",
      choices: winner && otherWinner ? [winner, { ...winner, option: otherWinner }] : [],
    },
  ];
  if (betsSwitch.value === "with unusual ones") offers.push(...unusual);
  const offered = offers.filter(({ choices }) => choices.length).map((offer) => describe(offer, url));
  return offered.slice(0, Number(query.get("limit") ?? offered.length));
}

const featuredBetsService: Service = {
  routes: morvaneRoutes({
    "GET /events/featured-bets": async (request) => {
      checkUserOrGuest(request);
      if (betsSwitch.value === "refused") refuse(503, "service_unavailable", "Nobody has put a bet together.");
      if (betsSwitch.value === "slow") await wait(3000);
      return { json: { data: betsSwitch.value === "none" ? [] : featuredBets(request.url) } };
    },
  }),
};

export default featuredBetsService;
