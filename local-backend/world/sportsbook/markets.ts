import { clock } from "../../core/clock.ts";
import { createPublisher } from "../../core/publisher.ts";
import { runNowAndOnReset } from "../../core/reset.ts";
import { type Random, seededRandom } from "../random.ts";
import { type Forecast, forecastMatch, type Opinion } from "../sports/forecast.ts";
import type { GameTotals } from "../sports/games/gameTotals.ts";
import { type Match, matches, onMatchUpdate, totalsOf } from "../sports/matches.ts";
import { gameLines, marketTemplatesFor } from "./gameMarkets.ts";
import { type MarketTemplate, marketCategories, type Player } from "./marketTemplate.ts";
import type * as records from "./records.ts";
import { aMarket, anOption } from "./records.ts";

type Status = "OPENED" | "SUSPENDED";

type Type = { code: string; params: Record<string, unknown> };

export type Option = Omit<records.Option, "option_type"> & { status: Status; published: boolean; option_type: Type };

/** A market as the sportsbook sends it. Only the player's team is sent in another form, which `describeMarket` creates. */
export type Market = Omit<records.Market, "market_type" | "options" | "player"> & {
  status: Status;
  market_type: Type;
  market_category: { id: string; type: string };
  player?: Player | undefined;
  options: Option[];
};

const minOdds = 1.01;
const maxOdds = 51;

function toOdds(probability: number) {
  // The exponent is the bookmaker's margin: 5% in a bet on equal teams, more on outsiders and less on favorites.
  const odds = (1 / Math.max(probability, 0.001)) ** 0.93;
  return Math.round(Math.min(maxOdds, Math.max(minOdds, odds)) * 100) / 100;
}

/** The open markets of a match, and what their prices depend on. */
type Book = {
  match: Match;
  random: Random;
  /** How strong the bookmaker believes the teams to be. It changes a little all the time. */
  opinion: Opinion;
  /** Each open market with the template that it was created from. */
  openMarkets: Map<Market, MarketTemplate>;
  /** The status, score and period at which the markets were last priced. */
  pricedSituation: string;
};

/** Returns the probability of each outcome, then the probability that all lose. Pushes don't count. */
function probabilitiesOf({ getWinningIndex, probabilities, outcomes }: MarketTemplate, forecast: Forecast) {
  if (probabilities) return probabilities;
  const wins = outcomes.map(() => 0);
  let noWinner = 0;
  for (const [index, ending] of forecast.endings.entries()) {
    const probability = forecast.probabilities[index] ?? 0;
    const winningIndex = getWinningIndex(ending);
    const isPush = winningIndex === undefined;
    if (isPush) continue;
    const doAllLose = !(winningIndex in outcomes);
    if (doAllLose) noWinner += probability;
    else wins[winningIndex] = (wins[winningIndex] ?? 0) + probability;
  }
  const decided = wins.reduce((sum, probability) => sum + probability, noWinner);
  return [...wins, noWinner].map((probability) => (decided ? probability / decided : 0));
}

const books = new Map<string, Book>();
const marketsById = new Map<string, Market>();
/** The number of markets since the last reset, for their ids. */
let marketCount = 0;
/** Markets whose values no longer follow from the forecast. */
let overridden = new WeakSet<Market>();

const updates = createPublisher<[market: Market, changed: Option[]]>();
/** Subscribes to changed markets, with the options to update. */
export const onMarketUpdate = updates.subscribe;

/** The template of each market, including those that have been closed. */
const templateOf = new WeakMap<Market, MarketTemplate>();

/**
 * Returns the index of the winning option. Undefined means that stakes are refunded or that there is no result yet, and an index
 * without an option, like -1, that all options have lost.
 */
export const getWinningIndex = (market: Market, totals: GameTotals) => templateOf.get(market)?.getWinningIndex(totals);

export const findMarket = (id: string | undefined) => marketsById.get(id ?? "");

/** Returns a key that all lines of a market have in common. */
const lineGroupKey = ({ code, params, player, outcomes }: MarketTemplate) =>
  JSON.stringify([code, params, player?.id, outcomes.length]);

/** Returns the markets of a match, grouped by type and sorted by line. */
export function marketsOf(match: Match) {
  const markets = [...(books.get(match.id)?.openMarkets ?? [])].map(([market, template]) => ({ market, template }));
  const groups = [...Map.groupBy(markets, ({ template }) => lineGroupKey(template)).values()];
  return groups.flatMap((group) =>
    group.sort((one, other) => (one.template.line ?? 0) - (other.template.line ?? 0)).map(({ market }) => market),
  );
}

const publishedValues = ({ is_main_line, published }: Market, { odds, status }: Option) =>
  [is_main_line, published, odds, status].join();

/** Changes a market, and notifies all subscribers of the options that differ afterwards. */
function changeMarket(market: Market, change: () => void) {
  const before = market.options.map((option) => publishedValues(market, option));
  change();
  // Markets that aren't in a book yet have no subscribers.
  if (!books.has(market.event_id)) return;
  const changed = market.options.filter((option, index) => publishedValues(market, option) !== before[index]);
  if (changed.length) updates.publish(market, changed);
}

export type MarketOverride = Partial<Pick<Market, "status" | "published" | "is_main_line">> & {
  /** By option id. */
  odds?: Record<string, number>;
};

function setPrices({ options }: Market, probabilities: number[]) {
  for (const [index, option] of options.entries()) option.odds = toOdds(probabilities[index] ?? 0);
}

/** The probabilities when each market was last priced. */
const lastProbabilities = new WeakMap<Market, number[]>();

/** Moves a market's prices slightly around their right value. */
export function jitterPrices(market: Market) {
  const book = books.get(market.event_id);
  const probabilities = lastProbabilities.get(market);
  if (!book || !probabilities || overridden.has(market)) return;
  const factor = 1 + (book.random() - 0.5) * 0.1;
  // One side becomes less likely and the other more likely, but none becomes certain.
  const moved = probabilities.map((probability, index) => probability ** (index % 2 ? 1 / factor : factor));
  changeMarket(market, () => setPrices(market, moved));
}

/** Sets a market's status or prices until the next reset. */
export function overrideMarket(market: Market, { odds = {}, ...state }: MarketOverride) {
  overridden.add(market);
  changeMarket(market, () => {
    Object.assign(market, state);
    for (const option of market.options) {
      option.status = market.status;
      option.published = market.published;
      option.odds = odds[option.id] ?? option.odds;
    }
  });
}

type PricedMarket = { market: Market; template: MarketTemplate; probabilities: number[] };

/** Returns the probability of the likeliest outcome: about 0.5 in a balanced market, 1 in a decided one. */
function highestProbability({ probabilities }: PricedMarket) {
  // All are 0 if every stake will be refunded. Such a market counts as decided.
  const isRefundCertain = probabilities.every((probability) => probability === 0);
  return isRefundCertain ? 1 : Math.max(...probabilities);
}

const calculateProbabilities = ({ openMarkets }: Book, forecast: Forecast): PricedMarket[] =>
  [...openMarkets].map(([market, template]) => ({
    market,
    template,
    probabilities: probabilitiesOf(template, forecast),
  }));

/** Returns the most balanced market of each type, which is its main line. */
function findMainLines(markets: PricedMarket[]) {
  const mainLines = new Map<string, PricedMarket>();
  for (const market of markets) {
    const type = lineGroupKey(market.template);
    const best = mainLines.get(type);
    if (highestProbability(market) < (best ? highestProbability(best) : 1)) mainLines.set(type, market);
  }
  return mainLines;
}

/** Opens new lines near the current score. Returns whether there are any. */
function openNewLines({ match, openMarkets }: Book, forecast: Forecast) {
  const lineKey = (template: MarketTemplate) => `${lineGroupKey(template)} ${template.line}`;
  const existing = new Set([...openMarkets.values()].map(lineKey));
  const newLines = gameLines(match, forecast).filter((template) => !existing.has(lineKey(template)));
  for (const template of newLines) openMarkets.set(openMarket(match, template), template);
  return newLines.length > 0;
}

/** Whether a main line no longer fits the score. */
const isOutdated = (mainLine: PricedMarket) =>
  mainLine.template.category === "game_lines" &&
  mainLine.template.line !== undefined &&
  highestProbability(mainLine) > 0.65;

function updatePrices(book: Book, forecast = forecastMatch(book.match, book.opinion)) {
  const { match } = book;
  let markets = calculateProbabilities(book, forecast);
  let mainLines = findMainLines(markets);
  const isOver = match.details.status === "FINISHED";
  if (!isOver && [...mainLines.values()].some(isOutdated) && openNewLines(book, forecast)) {
    markets = calculateProbabilities(book, forecast);
    mainLines = findMainLines(markets);
  }
  for (const priced of markets) {
    const { market, template, probabilities } = priced;
    lastProbabilities.set(market, probabilities);
    if (overridden.has(market)) continue;
    const highest = highestProbability(priced);
    changeMarket(market, () => {
      market.is_main_line = mainLines.get(lineGroupKey(template))?.market === market;
      // Markets that are almost decided are withdrawn.
      market.published = highest < (template.line === undefined ? 0.98 : 0.96);
      market.status = highest > 0.9999 ? "SUSPENDED" : "OPENED";
      setPrices(market, probabilities);
      for (const [index, option] of market.options.entries()) {
        // During a game, outcomes that have become impossible are suspended.
        const isPossible = match.details.status === "NOTSTARTED" || !!probabilities[index];
        option.status = isPossible ? market.status : "SUSPENDED";
        option.published = market.published;
      }
    });
  }
}

function openMarket({ id: eventId }: Match, template: MarketTemplate): Market {
  const { category, code, layout, params, line, player, outcomes } = template;
  const id = String(70_000_001 + marketCount);
  marketCount += 1;
  const market: Market = {
    ...aMarket(),
    id,
    event_id: eventId,
    description: line === undefined ? code : `${code} ${line}`,
    market_type: { code, params: { selections: outcomes.length, ...params, ...(line !== undefined && { line }) } },
    market_category: marketCategories[category],
    layout,
    status: "OPENED",
    player,
    options: outcomes.map((outcome, index) => ({
      ...anOption(),
      id: `${id}${index + 1}`,
      market_id: id,
      description: outcome.code === "DRAW" ? "Tie" : outcome.code,
      status: "OPENED",
      published: true,
      option_type: { code: outcome.code, params: outcome.params ?? {} },
    })),
  };
  marketsById.set(id, market);
  templateOf.set(market, template);
  return market;
}

/** Opens a market on the next plays of a match. */
export function openMicroMarket(match: Match, template: MarketTemplate) {
  const market = openMarket(match, template);
  market.is_micro_market = true;
  setPrices(market, template.probabilities ?? []);
  books.get(match.id)?.openMarkets.set(market, template);
  return market;
}

/** Stops offering a market. The bets on it stay open until the plays decide them. */
export function stopOffering(market: Market) {
  overrideMarket(market, { status: "SUSPENDED", published: false });
  books.get(market.event_id)?.openMarkets.delete(market);
}

/** Frees the memory of a finished game's micro markets, of which there are hundreds. The bets on them keep theirs. */
function forgetClosedMarkets({ match, openMarkets }: Book) {
  for (const [id, market] of marketsById)
    if (market.event_id === match.id && !openMarkets.has(market)) marketsById.delete(id);
}

function openBook(match: Match) {
  const random = seededRandom(`markets ${match.id}`);
  const opinion = {
    homeEdge: (random() + random() - 0.9) * 0.6, // a little above 0 on average, because playing at home is an advantage
    extraPoints: (random() - 0.5) * 0.6,
  };
  const forecast = forecastMatch(match, opinion);
  const openMarkets = new Map(
    marketTemplatesFor(match, forecast).map((template) => [openMarket(match, template), template]),
  );
  const book = { match, random, opinion, openMarkets, pricedSituation: "" };
  updatePrices(book, forecast);
  books.set(match.id, book);
}

/** Whether a player has just reached a line that is still open. */
function hasReachedLine({ match, openMarkets }: Book) {
  const totals = totalsOf(match);
  return [...openMarkets].some(
    ([market, template]) =>
      template.player &&
      market.status === "OPENED" &&
      !overridden.has(market) &&
      template.getWinningIndex(totals) === 0, // the first outcome is "over" or "yes"
  );
}

runNowAndOnReset(() => {
  books.clear();
  marketsById.clear();
  marketCount = 0;
  overridden = new WeakSet();
  matches.forEach(openBook);
});

onMatchUpdate((match) => {
  const book = books.get(match.id);
  // A reset first replaces the matches. Their books open after that, in `runNowAndOnReset` above.
  const isResetting = !books.size || (book && book.match !== match);
  if (isResetting) return;
  if (!book) {
    openBook(match);
    return;
  }
  // Scores and ends of periods change the odds at once, elapsed time only now and then.
  const { status, home_score, away_score, period_scores } = match.details;
  const situation = [status, home_score, away_score, period_scores.length].join();
  if (situation === book.pricedSituation && !hasReachedLine(book)) return;
  book.pricedSituation = situation;
  updatePrices(book);
  if (status === "FINISHED") forgetClosedMarkets(book);
});

/** Before a game, prices rarely change while somebody prepares a bet. */
const secondsBetweenPrices = { live: 10, other: 600 };
let ticks = 0;

// Opinions and odds drift. The matches take turns, so that they aren't all priced in the same second.
clock.onTick(() => {
  ticks += 1;
  for (const [index, book] of [...books.values()].entries()) {
    const { status } = book.match.details;
    const interval = status === "LIVE" ? secondsBetweenPrices.live : secondsBetweenPrices.other;
    const isItsTurn = (ticks + index + 1) % interval === 0;
    if (status === "FINISHED" || !isItsTurn) continue;
    book.opinion.homeEdge += (book.random() - 0.5) * 0.06;
    book.opinion.extraPoints += (book.random() - 0.5) * 0.04;
    updatePrices(book);
  }
});
