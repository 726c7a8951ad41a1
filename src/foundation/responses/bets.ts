import {
  flag,
  listOf,
  listOfValid,
  mapOf,
  nonEmptyListOf,
  numeric,
  oneOf,
  optional,
  record,
  rejectIfAllInvalid,
  text,
  transform,
  undefinedIfInvalid,
  withDefault,
} from "../rest/schema";
import { eventFields, TeamSchema } from "./events";
import { MarketTypeSchema, OptionTypeSchema, PersonNameSchema } from "./markets";

const emptyIfInvalid = withDefault(text, "");

const selectionFields = {
  id: text,
  option: record({ id: text, description: emptyIfInvalid, option_type: OptionTypeSchema, status: emptyIfInvalid }),
  market: record({
    id: text,
    market_type: MarketTypeSchema,
    description: emptyIfInvalid,
    is_micro_market: withDefault(flag, false),
    published: withDefault(flag, false),
    player: undefinedIfInvalid(PersonNameSchema),
  }),
  odds: numeric,
  /** Missing if the bet was cashed out before the result. */
  result: undefinedIfInvalid(oneOf("PENDING", "WON", "LOST", "PUSHED", "CANCELLED")),
};

/** The bet's events, each with its selections. */
const events = nonEmptyListOf(record({ ...eventFields, selections: nonEmptyListOf(record(selectionFields)) }));

const unknownTeam = {
  id: "",
  name: "",
  alias: "",
  short_code: "",
  logo_url: "",
  primary_color: "",
  secondary_color: "",
};
const team = withDefault(TeamSchema, unknownTeam);

/** Like `events`, but more tolerant: an incomplete event must not hide a bet with money staked on it. */
const placedEvents = nonEmptyListOf(
  record({
    ...eventFields,
    status: emptyIfInvalid,
    start_time: withDefault(numeric, Number.NaN),
    sport: withDefault(eventFields.sport, { id: "", name: "" }),
    home_team: team,
    away_team: team,
    // Placed bets show no odds of single selections.
    selections: nonEmptyListOf(record({ ...selectionFields, odds: withDefault(numeric, 0) })),
  }),
);

/** Amounts are in dollars, odds are decimal, times in epoch ms. */
const placedBet = record({
  id: text,
  bet_producer_id: emptyIfInvalid,
  /** A "SCRIPT" is a combination within one event. */
  bet_type: oneOf("SINGLE", "COMBO", "SCRIPT"),
  status: emptyIfInvalid,
  stake: numeric,
  result: oneOf("PENDING", "WON", "LOST", "CANCELLED", "PUSHED", "CASHEDOUT"),
  amount_won: undefinedIfInvalid(numeric),
  potential_payout: undefinedIfInvalid(numeric),
  requested_odds: undefinedIfInvalid(numeric),
  /** Reduced by 1 for bets with free money, because that stake isn't paid back. */
  current_odds: undefinedIfInvalid(numeric),
  created_at: numeric,
  is_kivo_bucks: withDefault(flag, false),
  selection_count: undefinedIfInvalid(numeric),
  /** The state where the bet was placed: "NJ". */
  location: emptyIfInvalid,
  settled_at: undefinedIfInvalid(numeric),
  can_be_cashed_out: withDefault(flag, false),
  has_been_cashed_out: withDefault(flag, false),
  events: placedEvents,
});

const PlacedBetSchema = transform(placedBet, (bet) => ({
  ...bet,
  selection_count: bet.selection_count ?? bet.events.flatMap(({ selections }) => selections).length,
}));

/** GET /auth/bet/:id */
export const OneBetSchema = record({ data: PlacedBetSchema });

/** GET /auth/bet/:id, with only the fields that a cash-out changes. */
export const CashedOutBetSchema = record({
  data: record({ has_been_cashed_out: flag, amount_won: undefinedIfInvalid(numeric) }),
});

/** GET /auth/bets */
export const BetsSchema = record({
  data: rejectIfAllInvalid(listOfValid(PlacedBetSchema)),
  meta: undefinedIfInvalid(record({ current_page: numeric, last_page: numeric })),
});

/**
 * GET /auth/bets, read to find out whether a request took effect although its response was lost. So no bet may be dropped, and
 * only the fields that identify a bet are needed.
 */
export const StrictBetsSchema = record({
  data: listOf(
    record({
      id: text,
      /** The id in the response to the bet's placement. */
      bet_producer_id: text,
      stake: numeric,
      is_kivo_bucks: flag,
      created_at: numeric,
      events: nonEmptyListOf(record({ selections: nonEmptyListOf(record({ option: record({ id: text }) })) })),
    }),
  ),
});

/** GET /events/featured-bets: bets that the service has composed. */
export const FeaturedBetsSchema = record({
  data: optional(
    listOfValid(
      record({
        id: text,
        /** "SGP": several selections from one event. "COMBO": one from each of several. "SGP+": several from some of them. */
        bet_type: oneOf("SINGLE", "SGP", "COMBO", "SGP+"),
        /** Decimal odds: in total, and by event for events with several selections. */
        odds: record({ total_odds: numeric, sgp_odds: undefinedIfInvalid(mapOf(numeric)) }),
        featured_bet_details: record({
          bet_name: emptyIfInvalid,
          /** The name of the person who presents the bet. */
          display_name: emptyIfInvalid,
          description: emptyIfInvalid,
          header_image: emptyIfInvalid,
        }),
        pre_built_details: record({ prebuilt_bet_type: emptyIfInvalid, sponsor_image: emptyIfInvalid }),
        events,
      }),
    ),
  ),
});

/** POST /bet-builder */
export const SgpOddsSchema = record({ data: record({ odds: numeric }) });

/** GET /auth/bet-stake-limit */
export const StakeLimitSchema = record({ data: record({ limit: numeric }) });

/** POST /auth/bet: the bets' ids, in the order of the request. */
export const PlacedBetIdsSchema = record({ data: listOf(record({ id: text })) });

/** POST /auth/cash-out-amount: the current offers, by the bet's id. */
export const CashOutOffersSchema = record({ data: mapOf(undefinedIfInvalid(numeric)) });

/** "bet_group_update" of the realtime service: a placed bet's new status. */
export const BetGroupUpdateSchema = record({
  /** The id in the response to the bet's placement. */
  betProducerId: text,
  status: text,
  /** The bet's own id. */
  betGroupId: emptyIfInvalid,
  rejectionReason: undefinedIfInvalid(text),
});
