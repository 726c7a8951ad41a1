import { clock } from "../../core/clock.ts";
import { onReset } from "../../core/onReset.ts";
import { createPublisher } from "../../core/publisher.ts";
import { type Random, seededRandom } from "../random.ts";
import { type Forecast, forecast, type Opinion } from "../sports/forecast.ts";
import type { Tally } from "../sports/games/tally.ts";
import { type Match, matches, onMatchUpdate, tallyOf } from "../sports/matches.ts";
import { marketCategories, type Offer, type Player } from "./offer.ts";
import { gameLines, offersOn } from "./offers.ts";
import type * as records from "./records.ts";
import { aMarket, anOption } from "./records.ts";

type Status = "OPENED" | "SUSPENDED";

type Type = { code: string; params: Record<string, unknown> };

export type Option = Omit<records.Option, "option_type"> & { status: Status; published: boolean; option_type: Type };

/** A market as the sportsbook sends it, except for its player's team. */
export type Market = Omit<records.Market, "market_type" | "options" | "player"> & {
  status: Status;
  market_type: Type;
  market_category: { id: string; type: string };
  player?: Player | undefined;
  options: Option[];
};

/** The bookmaker's margin in every price. */
const bookmakerMargin = 1.05;
const toOdds = (chance: number) =>
  Math.round(Math.min(51, Math.max(1.01, 1 / (bookmakerMargin * Math.max(chance, 0.001)))) * 100) / 100;

type Book = { match: Match; random: Random; opinion: Opinion; offers: Map<Market, Offer>; pricedAt: string };

/** Returns the probability of each outcome, and then of none. */
function chancesOf({ winner, chances, outcomes }: Offer, { endings, weights }: Forecast) {
  if (chances) return chances;
  const shares = outcomes.map(() => 0);
  let lost = 0;
  for (const [index, ending] of endings.entries()) {
    const weight = weights[index] ?? 0;
    const winningIndex = winner(ending);
    if (winningIndex === undefined) continue;
    if (winningIndex < shares.length) shares[winningIndex] = (shares[winningIndex] ?? 0) + weight;
    else lost += weight;
  }
  const decided = shares.reduce((sum, share) => sum + share, lost);
  return [...shares, lost].map((share) => (decided ? share / decided : 0));
}

const books = new Map<string, Book>();
const marketsById = new Map<string, Market>();
/** Markets set by tests or developers. Their values no longer change automatically. */
const overridden = new Set<Market>();

const updates = createPublisher<[market: Market, changed: Option[]]>();
/** Subscribes to changed markets, with the options whose price or status has changed. */
export const onMarketUpdate = updates.subscribe;

/** Each market's function for its result, including markets that have been closed. */
const winners = new WeakMap<Market, Offer["winner"]>();
export const winnerIn = (market: Market, game: Tally) => winners.get(market)?.(game);

export const findMarket = (id: string | undefined) => marketsById.get(id ?? "");

/** A key that all lines of a market share. */
const typeOf = ({ code, params, player, outcomes }: Offer) =>
  JSON.stringify([code, params, player?.id, outcomes.length]);

/** Returns the markets of a match, grouped by type and sorted by line. */
export function marketsOf(match: Match) {
  const offers = [...(books.get(match.id)?.offers ?? [])];
  const types = Map.groupBy(offers, ([, offer]) => typeOf(offer)).values();
  return [...types].flatMap((type) =>
    type.sort(([, one], [, other]) => (one.line ?? 0) - (other.line ?? 0)).map(([market]) => market),
  );
}

const describe = ({ is_main_line, published }: Market, { odds, status }: Option) =>
  [is_main_line, published, odds, status].join();

function change(market: Market, work: () => void) {
  const before = market.options.map((option) => describe(market, option));
  work();
  // Markets that aren't in a book yet have no subscribers.
  if (!books.has(market.event_id)) return;
  const changed = market.options.filter((option, index) => describe(market, option) !== before[index]);
  if (changed.length) updates.publish(market, changed);
}

export type MarketOverride = Partial<Pick<Market, "status" | "published" | "is_main_line">> & {
  odds?: Record<string, number>;
};

function priceMarket({ options }: Market, chances: number[]) {
  for (const [index, option] of options.entries()) option.odds = toOdds(chances[index] ?? 0);
}

/** The probabilities when the market was last priced. */
const lastChances = new WeakMap<Market, number[]>();

/** Moves a market's prices slightly around their right value. */
export function jitterPrices(market: Market) {
  const book = books.get(market.event_id);
  const chances = lastChances.get(market);
  if (!book || !chances || overridden.has(market)) return;
  const shift = 1 + (book.random() - 0.5) * 0.1;
  change(market, () =>
    priceMarket(
      market,
      chances.map((chance, index) => (index % 2 ? chance / shift : chance * shift)),
    ),
  );
}

/** Sets a market's status or prices (by option id) until the next reset. */
export function overrideMarket(market: Market, { odds = {}, ...state }: MarketOverride) {
  overridden.add(market);
  change(market, () => {
    Object.assign(market, state);
    for (const option of market.options) {
      option.status = market.status;
      option.published = market.published;
      option.odds = odds[option.id] ?? option.odds;
    }
  });
}

/** How one-sided a market is: from -0.5 to 0.5, where 0.5 means decided. */
const imbalance = (chances: number[]) => (chances.some(Boolean) ? Math.max(...chances) : 1) - 0.5;

type Priced = { market: Market; offer: Offer; chances: number[] };

const priced = ({ offers }: Book, outlook: Forecast): Priced[] =>
  [...offers].map(([market, offer]) => ({ market, offer, chances: chancesOf(offer, outlook) }));

/** Returns the most balanced market of each type, which is its main line. */
function findMainLines(markets: Priced[]) {
  const found = new Map<string, Priced>();
  for (const candidate of markets) {
    const type = typeOf(candidate.offer);
    if (imbalance(candidate.chances) < imbalance(found.get(type)?.chances ?? [])) found.set(type, candidate);
  }
  return found;
}

/** Opens new lines near the current score. */
function moveLines({ match, offers }: Book, outlook: Forecast) {
  const lineOf = (offer: Offer) => `${typeOf(offer)} ${offer.line}`;
  const known = new Set([...offers.values()].map(lineOf));
  for (const offer of gameLines(match, outlook))
    if (!known.has(lineOf(offer))) offers.set(openMarket(match, offer), offer);
}

const isLeftBehind = ({ offer, chances }: Priced) =>
  offer.category === "game_lines" && offer.line !== undefined && imbalance(chances) > 0.15;

function price(book: Book) {
  const { match, opinion } = book;
  const outlook = forecast(match, opinion);
  let markets = priced(book, outlook);
  let mainLines = findMainLines(markets);
  if (match.details.status !== "FINISHED" && [...mainLines.values()].some(isLeftBehind)) {
    moveLines(book, outlook);
    markets = priced(book, outlook);
    mainLines = findMainLines(markets);
  }
  for (const { market, offer, chances } of markets) {
    lastChances.set(market, chances);
    if (overridden.has(market)) continue;
    change(market, () => {
      market.is_main_line = mainLines.get(typeOf(offer))?.market === market;
      // Markets that are almost decided are withdrawn.
      market.published = imbalance(chances) < (offer.line === undefined ? 0.49 : 0.46);
      market.status = imbalance(chances) > 0.4999 ? "SUSPENDED" : "OPENED";
      priceMarket(market, chances);
      for (const [index, option] of market.options.entries()) {
        // During a game, outcomes that have become impossible are suspended.
        const isPossible = match.details.status === "NOTSTARTED" || !!chances[index];
        option.status = isPossible ? market.status : "SUSPENDED";
        option.published = market.published;
      }
    });
  }
}

const describeOffer = ({ code, line }: Offer) => (line === undefined ? code : `${code} ${line}`);

function openMarket({ id: eventId }: Match, offer: Offer): Market {
  const { category, code, layout, params, line, player, outcomes } = offer;
  const id = String(70_000_001 + marketsById.size);
  const market: Market = {
    ...aMarket(),
    id,
    event_id: eventId,
    description: describeOffer(offer),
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
  winners.set(market, offer.winner);
  return market;
}

/** Opens a market on the next plays of a match. */
export function openMicroMarket(match: Match, offer: Offer) {
  const book = books.get(match.id);
  const market = openMarket(match, offer);
  market.is_micro_market = true;
  priceMarket(market, offer.chances ?? []);
  book?.offers.set(market, offer);
  return market;
}

/** Closes a market when its play is over. */
export function closeMarket(market: Market) {
  overrideMarket(market, { status: "SUSPENDED", published: false });
  books.get(market.event_id)?.offers.delete(market);
}

function openBook(match: Match) {
  const random = seededRandom(`markets ${match.id}`);
  const opinion = {
    homeEdge: (random() + random() - 0.9) * 0.6,
    extraPoints: (random() - 0.5) * 0.6,
  };
  const offers = new Map(offersOn(match, forecast(match, opinion)).map((offer) => [openMarket(match, offer), offer]));
  const book = { match, random, opinion, offers, pricedAt: "" };
  price(book);
  books.set(match.id, book);
}

/** Whether a player has just reached a line that is still open. */
function hasReachedLine({ match, offers }: Book) {
  const game = tallyOf(match);
  const isReached = ([market, { player, winner }]: [Market, Offer]) =>
    player && market.status === "OPENED" && !overridden.has(market) && winner(game) === 0;
  return [...offers].some(isReached);
}

onReset(() => {
  books.clear();
  marketsById.clear();
  overridden.clear();
  matches.forEach(openBook);
});

onMatchUpdate((match) => {
  const book = books.get(match.id);
  // During a reset there are no books yet, or only those from before.
  if (!books.size || (book && book.match !== match)) return;
  if (!book) {
    openBook(match);
    return;
  }
  // Scores and ends of periods change the odds at once, elapsed time only now and then.
  const { status, home_score, away_score, period_scores } = match.details;
  const now = [status, home_score, away_score, period_scores.length].join();
  if (now === book.pricedAt && !hasReachedLine(book)) return;
  book.pricedAt = now;
  price(book);
});

/** Opinions and odds drift: every ten seconds in live matches, every 30 in others. */
let ticks = 0;
clock.onTick(() => {
  ticks += 1;
  let turn = ticks;
  for (const book of books.values()) {
    const { status } = book.match.details;
    turn += 1;
    if (status === "FINISHED" || turn % (status === "LIVE" ? 10 : 30)) continue;
    book.opinion.homeEdge += (book.random() - 0.5) * 0.06;
    book.opinion.extraPoints += (book.random() - 0.5) * 0.04;
    price(book);
  }
});
