import { setTimeout as wait } from "node:timers/promises";
import { checkUserOrGuest, morvaneRoutes } from "../../core/morvane.ts";
import type { Responses } from "../../core/responseTypes.ts";
import { refuse, type Service } from "../../core/service.ts";
import { defineSwitch } from "../../core/switches.ts";
import type { Match } from "../../world/sports/matches.ts";
import { type Market, marketsOf } from "../../world/sportsbook/markets.ts";
import { aFeaturedBet, aLeg } from "../../world/sportsbook/records.ts";
import { sameGameOdds } from "../../world/sportsbook/sameGame.ts";
import { describeEvent, describeMarket, featuredMatches, isContested } from "./catalogue.ts";

const betsSwitch = defineSwitch("sportsbook.featuredBets", ["fine", "with unusual ones", "refused", "slow", "none"]);

type Selection = { match: Match; market: Market; option: Market["options"][number] };

/** Returns the first options of a match's main lines on the winner and the total, unless they are almost decided. */
const mainSelectionsOf = (match: Match) =>
  marketsOf(match).flatMap((market): Selection[] => {
    const [option] = market.options;
    const isMainType = market.market_category.type === "game_lines" && !market.market_type.code.includes("HANDICAP");
    const isOffered = market.published && market.is_main_line && isContested(market);
    return isMainType && isOffered && option ? [{ match, market, option }] : [];
  });

const round = (odds: number) => Math.round(odds * 100) / 100;

/** What the editors have put together. */
type BetDescription = {
  name: string;
  selections: Selection[];
  presenter?: string;
  description?: string;
  picture?: string;
  sponsor?: string;
};

type FeaturedBet = NonNullable<Responses["GET /events/featured-bets"]["data"]>[number];

/** "SGP" is a same-game combination, and "SGP+" one with selections of other games. */
function betTypeOf(selectionsByGame: Selection[][]) {
  const hasCombination = selectionsByGame.some((selections) => selections.length > 1);
  if (selectionsByGame.length === 1) return hasCombination ? "SGP" : "SINGLE";
  return hasCombination ? "SGP+" : "COMBO";
}

const multiply = (odds: number[]) => round(odds.reduce((product, each) => product * each, 1));

function describeFeaturedBet(bet: BetDescription, url: URL): FeaturedBet {
  const { name, selections, presenter = "", description = "", picture, sponsor } = bet;
  const pictureUrl = (file?: string) => (file ? `${url.origin}/services/pictures/${file}.svg` : "");
  const games = [...Map.groupBy(selections, ({ match }) => match)].map(([match, selectionsOfGame]) => {
    const odds = selectionsOfGame.map(({ option }) => option.odds);
    const isCombination = selectionsOfGame.length > 1;
    // `sameGameOdds` returns undefined for selections that exclude each other, which the editors may have combined.
    const combinationOdds = isCombination ? (sameGameOdds(selectionsOfGame) ?? multiply(odds)) : undefined;
    return { match, selections: selectionsOfGame, combinationOdds, odds: combinationOdds ?? odds[0] ?? 1 };
  });
  const sgpOdds = games.flatMap(({ match, combinationOdds }) => (combinationOdds ? [[match.id, combinationOdds]] : []));
  return {
    ...aFeaturedBet(),
    id: `featured-${selections.map(({ option }) => option.id).join("-")}`,
    bet_type: betTypeOf(games.map((game) => game.selections)),
    odds: { total_odds: multiply(games.map(({ odds }) => odds)), sgp_odds: Object.fromEntries(sgpOdds) },
    featured_bet_details: {
      bet_name: name,
      display_name: presenter,
      description,
      header_image: pictureUrl(picture),
      featured_bet_type: "PREBUILT_BET",
    },
    pre_built_details: { prebuilt_bet_type: sponsor ? "TALENT" : "STANDARD", sponsor_image: pictureUrl(sponsor) },
    events: games.map((game) => ({
      ...describeEvent(game.match, url),
      selections: game.selections.map(({ market, option }) => aLeg(option, describeMarket(market, url))),
    })),
  };
}

const withSuspendedOption = (selection: Selection): Selection => ({
  ...selection,
  option: { ...selection.option, status: "SUSPENDED" },
});
const withOutdatedOdds = (selection: Selection): Selection => ({
  ...selection,
  option: { ...selection.option, odds: round(selection.option.odds + 0.2) },
});

const story =
  "Three games in a row, the home team has started slow and finished strong. They're rested and healthy, the visitors are missing two starters, and late in the game that will show.";

/** Returns a bet of each kind on the featured games. Some have all optional details, some none. */
function createFeaturedBets(url: URL) {
  const query = url.searchParams;
  const eventId = query.get("event_id");
  const leagueId = query.get("league_id");
  const isRequested = ({ id, league }: Match) =>
    (eventId === null || id === eventId) && (leagueId === null || league.id === leagueId);
  // Each of these holds two selections on one game: the first on its winner, the second on its total.
  const [firstGame = [], secondGame = [], thirdGame = []] = featuredMatches()
    .filter(isRequested)
    .map(mainSelectionsOf)
    .filter((selections) => selections.length > 1);
  /** Leaves out a bet on two games, by making it empty, if only one game is available. */
  const ifTwoGames = (selections: Selection[]) => (secondGame.length ? selections : []);
  const [winner] = thirdGame;
  const otherWinner = winner?.market.options[1];
  const bets: BetDescription[] = [
    {
      name: "Winner and total",
      selections: firstGame.slice(0, 2),
      presenter: "Sam Rivers",
      description: story,
      picture: "players/sam-rivers",
      sponsor: "teams/NW-0B4A99-FFFFFF", // the sponsor's logo looks like a team's
    },
    { name: "One winner", selections: firstGame.slice(0, 1) },
    {
      name: "Two winners",
      selections: ifTwoGames([...firstGame.slice(0, 1), ...secondGame.slice(0, 1)]),
      presenter: "The night shift",
    },
    {
      name: "Winner, total and one more winner",
      selections: ifTwoGames([...firstGame.slice(0, 2), ...secondGame.slice(0, 1)]),
      description: story,
    },
  ];
  const unusualBets: BetDescription[] = [
    {
      name: "Closed for now",
      selections: ifTwoGames([...firstGame.slice(1, 2), ...secondGame.slice(1, 2).map(withSuspendedOption)]),
    },
    { name: "Yesterday's price", selections: secondGame.slice(1, 2).map(withOutdatedOdds) },
    {
      name: "Both can't win",
      selections: winner && otherWinner ? [winner, { ...winner, option: otherWinner }] : [],
    },
  ];
  if (betsSwitch.value === "with unusual ones") bets.push(...unusualBets);
  const featuredBets = bets.filter(({ selections }) => selections.length).map((bet) => describeFeaturedBet(bet, url));
  return featuredBets.slice(0, Number(query.get("limit") ?? featuredBets.length));
}

const featuredBetsService: Service = {
  routes: morvaneRoutes({
    "GET /events/featured-bets": async (request) => {
      checkUserOrGuest(request);
      if (betsSwitch.value === "refused") refuse(503, "service_unavailable", "Featured bets are unavailable.");
      if (betsSwitch.value === "slow") await wait(3000);
      return { json: { data: betsSwitch.value === "none" ? [] : createFeaturedBets(request.url) } };
    },
  }),
};

export default featuredBetsService;
