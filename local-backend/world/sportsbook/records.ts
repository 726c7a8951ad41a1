import type { FeaturedBetsSchema, OneBetSchema } from "../../../src/foundation/responses/bets.ts";
import type { OneEventSchema, OneLeagueSchema, TeamSchema } from "../../../src/foundation/responses/events.ts";
import type { MarketSchema } from "../../../src/foundation/responses/markets.ts";
import type { Infer } from "../../../src/foundation/rest/schema.ts";
import { type LeagueName, type Team, teams } from "../sports/teams.ts";

// One sample of each record that the sportsbook sends. The services, tests and stories override the fields that matter
// to them.

type SentTeam = Infer<typeof TeamSchema>;
type Event = Infer<typeof OneEventSchema>["data"];
type League = Infer<typeof OneLeagueSchema>["data"];
export type Market = Infer<typeof MarketSchema>;
export type Option = Market["options"][number];
type Player = NonNullable<Market["player"]>;
type Bet = Infer<typeof OneBetSchema>["data"];
type BetEvent = Bet["events"][number];
type Leg = BetEvent["selections"][number];
type FeaturedBet = NonNullable<Infer<typeof FeaturedBetsSchema>["data"]>[number];

/** The picture's address is relative unless an origin is given. */
export const describeTeam = ({ id, name, alias, shortCode, primaryColor, secondaryColor }: Team, origin = "") => ({
  id,
  name,
  alias,
  short_code: shortCode,
  logo_url: `${origin}/services/pictures/teams/${`${shortCode}${primaryColor}${secondaryColor}`.replaceAll("#", "-")}.svg`,
  primary_color: primaryColor,
  secondary_color: secondaryColor,
});

/** The team with this code: "SAC". */
export function aTeam(code: string, league: LeagueName = "NBA", changes: Partial<SentTeam> = {}): SentTeam {
  const team = teams[league].find(({ shortCode }) => shortCode === code);
  if (!team) throw new Error(`${league} has no team "${code}".`);
  return { ...describeTeam(team), ...changes };
}

export const aPlayer = (changes: Partial<Player> = {}): Player => ({
  id: "5",
  first_name: "Jo",
  last_name: "Ham",
  position: "PG",
  team: aTeam("SAC"),
  ...changes,
});

/** An upcoming game: the Bulls at the Kings. */
export const anEvent = (changes: Partial<Event> = {}): Event => ({
  id: "100",
  status: "NOTSTARTED",
  start_time: Date.UTC(2030, 0, 5, 19),
  sport: { id: "235", name: "Basketball" },
  league: { id: "34230", name: "NBA" },
  home_team: aTeam("SAC"),
  away_team: aTeam("CHI"),
  is_sgp_enabled: true,
  market_categories: [],
  ...changes,
});

/** A league with five events, one of them live. */
export const aLeague = (changes: Partial<League> = {}): League => ({
  id: "34230",
  name: "NBA",
  sport: { name: "Basketball" },
  event_count: 5,
  live_event_count: 1,
  market_categories: [{ id: "7", type: "game_lines" }],
  ...changes,
});

export function anOption(changes: Partial<Option> = {}): Option {
  const { option_type = { code: "HOME" } } = changes;
  return {
    id: "1",
    market_id: "10",
    description: option_type.code,
    odds: 2,
    status: "OPENED",
    option_type,
    ...changes,
  };
}

/** A market on who wins, with an option for each of these outcomes. */
export function aMarket(changes: Partial<Market> = {}, outcomes: readonly string[] = ["HOME", "AWAY"]): Market {
  const { id = "10" } = changes;
  return {
    id,
    event_id: "100",
    description: "Winner",
    market_type: { code: "RESULT" },
    layout: "split_standard",
    status: "OPENED",
    published: true,
    is_main_line: true,
    is_micro_market: false,
    options: outcomes.map((code) => anOption({ id: `${id}-${code}`, market_id: id, option_type: { code } })),
    ...changes,
  };
}

/** Markets of one type. */
export const aMarketGroup = (...markets: Market[]) => {
  const { market_type, layout } = markets[0] ?? aMarket();
  return { market_type, layout, markets };
};

/** A leg of a bet: one option of a market, at its current odds. */
export const aLeg = <SomeOption extends Pick<Option, "id" | "odds">, SomeMarket extends Pick<Market, "id">>(
  option: SomeOption,
  market: SomeMarket,
) => ({
  id: `${market.id}-${option.id}`,
  odds: option.odds,
  result: "PENDING" as const,
  option,
  market,
});

/** An event in a bet, with a leg for each of these results. */
export function aBetEvent(id: string, ...results: Leg["result"][]): BetEvent {
  const { is_sgp_enabled: _, market_categories: __, ...event } = anEvent({ id });
  const selections = results.map((result, index) => {
    const option = anOption({ id: `${id}${index}`, market_id: `${id}${index}0` });
    return { ...aLeg(option, aMarket({ id: option.market_id })), result };
  });
  return { ...event, selections };
}

/** An open bet of $10 on the home team, or on the selections in `events`. */
export function aBet(changes: Partial<Bet> = {}): Bet {
  const { events = [aBetEvent("100", "PENDING")] } = changes;
  const count = events.flatMap(({ selections }) => selections).length;
  return {
    id: "7",
    bet_producer_id: "P7",
    bet_type: count === 1 ? "SINGLE" : events.length === 1 ? "SCRIPT" : "COMBO",
    status: "CONFIRMED",
    stake: 10,
    result: "PENDING",
    amount_won: 0,
    potential_payout: 20,
    requested_odds: 2,
    current_odds: 2,
    created_at: Date.UTC(2024, 2, 26, 23),
    is_kivo_bucks: false,
    selection_count: count,
    location: "NJ",
    can_be_cashed_out: false,
    has_been_cashed_out: false,
    events,
    ...changes,
  };
}

/** A combination that the sportsbook's editors suggest: two winners, or the selections in `events`. */
export const aFeaturedBet = (changes: Partial<FeaturedBet> = {}): FeaturedBet => ({
  id: "1",
  bet_type: "COMBO",
  odds: { total_odds: 4 },
  featured_bet_details: { bet_name: "Upset", display_name: "", description: "", header_image: "" },
  pre_built_details: { prebuilt_bet_type: "STANDARD", sponsor_image: "" },
  events: [aBetEvent("100", "PENDING"), aBetEvent("200", "PENDING")],
  ...changes,
});
