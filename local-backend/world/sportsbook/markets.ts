import { clock } from "../../core/clock.ts";
import { createNews } from "../../core/news.ts";
import { onReset } from "../../core/onReset.ts";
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

/** A market as the sportsbook sends it, but for its player's team. */
export type Market = Omit<records.Market, "market_type" | "options" | "player"> & {
  status: Status;
  market_type: Type;
  market_category: { id: string; type: string };
  player?: Player | undefined;
  options: Option[];
};

/** What the house keeps, in every price. */
const houseShare = 1.05;
const toOdds = (chance: number) =>
  Math.round(Math.min(51, Math.max(1.01, 1 / (houseShare * Math.max(chance, 0.001)))) * 100) / 100;

type Book = { match: Match; random: Random; opinion: Opinion; offers: Map<Market, Offer>; pricedAt: string };

/** How likely each outcome of an offer is, and that all of them lose. */
function chancesOf({ winner, chances, outcomes }: Offer, { endings, weights }: Forecast) {
  if (chances) return chances;
  const shares = outcomes.map(() => 0);
  let lost = 0;
  for (const [index, ending] of endings.entries()) {
    const weight = weights[index] ?? 0;
    const place = winner(ending);
    if (place === undefined) continue;
    if (place < shares.length) shares[place] = (shares[place] ?? 0) + weight;
    else lost += weight;
  }
  const decided = shares.reduce((sum, share) => sum + share, lost);
  return [...shares, lost].map((share) => (decided ? share / decided : 0));
}

const books = new Map<string, Book>();
const marketsById = new Map<string, Market>();
/** Markets that somebody steers by hand keep what they were given. */
const steered = new Set<Market>();

const updates = createNews<[market: Market, changed: Option[]]>();
/** Hears of each market that has changed, and its options whose price or state is new. */
export const onMarketUpdate = updates.follow;

/** What leads to each market's result, also of those that are no longer in a book. */
const winners = new WeakMap<Market, Offer["winner"]>();
export const winnerIn = (market: Market, game: Tally) => winners.get(market)?.(game);

export const findMarket = (id: string | undefined) => marketsById.get(id ?? "");

/** The same for all lines of a market. */
const typeOf = ({ code, params, player, outcomes }: Offer) =>
  JSON.stringify([code, params, player?.id, outcomes.length]);

/** The markets of a match, those of one type together by their lines. */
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
  // Nobody has heard yet of what is in no book.
  if (!books.has(market.event_id)) return;
  const changed = market.options.filter((option, index) => describe(market, option) !== before[index]);
  if (changed.length) updates.tell(market, changed);
}

export type Steering = Partial<Pick<Market, "status" | "published" | "is_main_line">> & {
  odds?: Record<string, number>;
};

function priceMarket({ options }: Market, chances: number[]) {
  for (const [index, option] of options.entries()) option.odds = toOdds(chances[index] ?? 0);
}

/** How likely the outcomes were when the market was last priced. */
const lastChances = new WeakMap<Market, number[]>();

/** Lets the odds makers waver: the prices of a market move a little around where they belong. */
export function waver(market: Market) {
  const book = books.get(market.event_id);
  const chances = lastChances.get(market);
  if (!book || !chances || steered.has(market)) return;
  const shift = 1 + (book.random() - 0.5) * 0.1;
  change(market, () =>
    priceMarket(
      market,
      chances.map((chance, index) => (index % 2 ? chance / shift : chance * shift)),
    ),
  );
}

/** Gives a market a state or prices (by option id) that stay until the world is seeded anew. */
export function steerMarket(market: Market, { odds = {}, ...state }: Steering) {
  steered.add(market);
  change(market, () => {
    Object.assign(market, state);
    for (const option of market.options) {
      option.status = market.status;
      option.published = market.published;
      option.odds = odds[option.id] ?? option.odds;
    }
  });
}

/** How far a market is from being open, up to a half for one that is decided. */
const imbalance = (chances: number[]) => (chances.some(Boolean) ? Math.max(...chances) : 1) - 0.5;

type Priced = { market: Market; offer: Offer; chances: number[] };

const priced = ({ offers }: Book, outlook: Forecast): Priced[] =>
  [...offers].map(([market, offer]) => ({ market, offer, chances: chancesOf(offer, outlook) }));

/** The most open market of each type. */
function findMainLines(markets: Priced[]) {
  const found = new Map<string, Priced>();
  for (const own of markets) {
    const type = typeOf(own.offer);
    if (imbalance(own.chances) < imbalance(found.get(type)?.chances ?? [])) found.set(type, own);
  }
  return found;
}

/** Opens new lines where the game has left the old ones behind. */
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
    if (steered.has(market)) continue;
    change(market, () => {
      market.is_main_line = mainLines.get(typeOf(offer))?.market === market;
      // What is as good as decided is taken off the board.
      market.published = imbalance(chances) < (offer.line === undefined ? 0.49 : 0.46);
      market.status = imbalance(chances) > 0.4999 ? "SUSPENDED" : "OPENED";
      priceMarket(market, chances);
      for (const [index, option] of market.options.entries()) {
        // While a game runs, nobody can take what it can no longer lead to.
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

/** Offers something about the next moment of a match. */
export function openMicroMarket(match: Match, offer: Offer) {
  const book = books.get(match.id);
  const market = openMarket(match, offer);
  market.is_micro_market = true;
  priceMarket(market, offer.chances ?? []);
  book?.offers.set(market, offer);
  return market;
}

/** Takes a market off the board once its moment is over. */
export function closeMarket(market: Market) {
  steerMarket(market, { status: "SUSPENDED", published: false });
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

/** Whether a player has just made what can still be bet on. */
function hasReachedLine({ match, offers }: Book) {
  const game = tallyOf(match);
  const isReached = ([market, { player, winner }]: [Market, Offer]) =>
    player && market.status === "OPENED" && !steered.has(market) && winner(game) === 0;
  return [...offers].some(isReached);
}

onReset(() => {
  books.clear();
  marketsById.clear();
  steered.clear();
  matches.forEach(openBook);
});

onMatchUpdate((match) => {
  const book = books.get(match.id);
  // While the world is seeded, there are no books yet, or those of the world before.
  if (!books.size || (book && book.match !== match)) return;
  if (!book) {
    openBook(match);
    return;
  }
  // A score and the end of a period move the odds at once, the time that passes only now and then.
  const { status, home_score, away_score, period_scores } = match.details;
  const now = [status, home_score, away_score, period_scores.length].join();
  if (now === book.pricedAt && !hasReachedLine(book)) return;
  book.pricedAt = now;
  price(book);
});

/** Opinions drift, and odds with them: those of live matches every few seconds, of others every half minute. */
let beats = 0;
clock.onBeat(() => {
  beats += 1;
  let turn = beats;
  for (const book of books.values()) {
    const { status } = book.match.details;
    turn += 1;
    if (status === "FINISHED" || turn % (status === "LIVE" ? 10 : 30)) continue;
    book.opinion.homeEdge += (book.random() - 0.5) * 0.06;
    book.opinion.extraPoints += (book.random() - 0.5) * 0.04;
    price(book);
  }
});
