/*
 * Prices same-game combinations, takes bets and lists them for their owner. Placing checks the
 * user, the location and the whole slip, charges the bets and normally leaves them in a list in
 * memory. The next tick of the clock confirms or rejects them and tells the user over a private
 * channel. Switches replace single steps of this path with failures or odd timing. Amounts are
 * cents inside and dollars in the answers.
 */
import { setTimeout as wait } from "node:timers/promises";
import { clock } from "../../core/clock.ts";
import { withMoneyFailureSwitch } from "../../core/failureSwitches.ts";
import { checkUserOrGuest, morvaneRoutes, requireActiveUser, requireUser } from "../../core/morvane.ts";
import type { ResponseTo } from "../../core/responseTypes.ts";
import { EarlyResponse, readJson, refuse, type Service, type ServiceRequest } from "../../core/service.ts";
import { defineSwitch } from "../../core/switches.ts";
import { type Bet, bets, decideBet, oddsOf, payoutOf, placeBet, requestedOddsOf } from "../../world/sportsbook/bets.ts";
import { canBeCashedOut } from "../../world/sportsbook/cashOut.ts";
import { aBet, aLeg } from "../../world/sportsbook/records.ts";
import { allowsSameGame, sameGameOdds } from "../../world/sportsbook/sameGame.ts";
import "../../world/sportsbook/seededBets.ts";
import { isProductOpen } from "../../world/states.ts";
import { getProvenState } from "../compliance.ts";
import { privateChannel, publish } from "../realtime.ts";
import { describeEvent, describeMarket } from "./catalogue.ts";
import { findOpenOption, getStakeLimit, isStakeLimitKnown, type RequestedBet, readBets } from "./placing.ts";

const sameGameSwitch = defineSwitch("sportsbook.sameGameOdds", [
  "fine",
  "slow",
  "unavailable",
  "off for the event",
  "conflicting",
  "without a code",
]);
/**
 * The first four values after "accepted" refuse before the request's body is read. "empty
 * response" is different: the bets are placed and charged, but their ids are left out of the
 * answer.
 */
const placingSwitch = defineSwitch("sportsbook.placing", [
  "accepted",
  "odds moved",
  "market closed",
  "limit exceeded",
  "without a code",
  "empty response",
]);
/**
 * How users learn that their bets are accepted. "silent": without a message. "twice": by two messages. "early": before the
 * response to their request. "unconfirmed": the bets wait, and no list contains them, until the switch is changed.
 */
const confirmationSwitch = defineSwitch("sportsbook.confirmation", [
  "by message",
  "silent",
  "one rejected",
  "all rejected",
  "twice",
  "early",
  "unconfirmed",
]);

/**
 * Leaves out `error_codes`, so clients have only the status and the message to go by. It throws,
 * so nothing after a call to it runs.
 */
const refuseWithoutCode = (): never => {
  throw new EarlyResponse({ status: 422, json: { message: "This can't be done now.", errors: {} } });
};

/**
 * Scenarios that aren't listed here have no refusal and go on to the next step.
 */
const sameGameRefusals: Partial<Record<typeof sameGameSwitch.value, string>> = {
  unavailable: "sgp_temporarily_unavailable",
  "off for the event": "sgp_not_enabled",
  conflicting: "conflicting_selections",
};

async function priceSameGame(request: ServiceRequest): Promise<ResponseTo<"POST /bet-builder">> {
  checkUserOrGuest(request);
  const scenario = sameGameSwitch.value;
  if (scenario === "without a code") refuseWithoutCode();
  const refusal = sameGameRefusals[scenario];
  if (refusal) refuse(422, refusal, "There is no price.");
  if (scenario === "slow") await wait(3000);
  type Body = { event_id: string; bets: { side_bet_id: string; side_bet_option_id: string }[] };
  const { event_id, bets } = readJson<Body>(request);
  // The negated comparison also catches missing bets: `undefined > 1` is false, so the request is
  // refused instead of failing in the `map` below.
  if (!event_id || !(bets?.length > 1)) refuse(400, "sgp_market_not_found", "It takes two selections of one event.");
  // Each selection is looked up together with the event's id. This comes before the price, so
  // `sameGameOdds` only gets selections that were found.
  const selections = bets.map((bet) => findOpenOption(bet.side_bet_id, bet.side_bet_option_id, event_id));
  if (!selections.every(({ match }) => allowsSameGame(match)))
    refuse(422, "sgp_not_allowed_for_event", "This game takes no combinations.");
  // No price means that the selections exclude each other, which has its own code for clients.
  const odds = sameGameOdds(selections) ?? refuse(422, "conflicting_selections", "These can't be combined.");
  return { json: { data: { odds } } };
}

const placingRefusals: Partial<Record<typeof placingSwitch.value, string>> = {
  "odds moved": "custom_odds_are_different_from_db",
  "market closed": "custom_market_is_not_open",
  "limit exceeded": "market_limit_exceeded",
};

/** The unconfirmed bets of each slip. */
let unconfirmedSlips: Bet[][] = [];

/** Confirms or rejects the bets of a slip. */
function confirmSlip(slip: Bet[]) {
  const scenario = confirmationSwitch.value;
  for (const [index, bet] of slip.entries()) {
    // "one rejected" means the last bet: in a slip of three the one with index 2, in a slip of one
    // the only bet.
    const isRejected = scenario === "all rejected" || (scenario === "one rejected" && index === slip.length - 1);
    const decision = isRejected ? "REJECTED" : "CONFIRMED";
    // The decision comes before the message, so a client that reloads its bets on hearing it
    // already finds the new status.
    decideBet(bet, decision);
    // `rejectionReason` is JSON within the message, sent as text. For a confirmed bet it is "{}".
    const message = {
      betProducerId: bet.producerId,
      status: decision,
      betGroupId: bet.id,
      rejectionReason: JSON.stringify(isRejected ? { code: "rejected_by_trader" } : {}),
    };
    // "silent" drops only the message; the bet is decided all the same and shows up in the lists.
    if (scenario !== "silent") publish(privateChannel(bet.userId), "bet_group_update", message);
    if (scenario === "twice") publish(privateChannel(bet.userId), "bet_group_update", message);
  }
}

clock.onTick(() => {
  // The slips stay in the list, so the first tick after the switch has changed decides all that
  // piled up.
  if (confirmationSwitch.value === "unconfirmed") return;
  const slips = unconfirmedSlips;
  // The list is emptied before any slip is confirmed, so no slip is decided twice, and one that is
  // added meanwhile waits for the next tick.
  unconfirmedSlips = [];
  // After a reset, earlier bets no longer exist.
  for (const slip of slips) if (slip.every((bet) => bets.includes(bet))) confirmSlip(slip);
});

const placeBets = withMoneyFailureSwitch("bet", (request: ServiceRequest): ResponseTo<"POST /auth/bet"> => {
  // The user is checked before the scenarios, so a request without a valid user gets its usual
  // refusal even while a failure is played.
  const user = requireActiveUser(request, { jurisdiction: "may be empty", contentType: "json" });
  const scenario = placingSwitch.value;
  if (scenario === "without a code") refuseWithoutCode();
  const refusal = placingRefusals[scenario];
  if (refusal) refuse(422, refusal, "The bet is refused.");

  type Body = { customer?: { user_id?: string; geotoken?: string }; bets: RequestedBet[] };
  const { customer, bets: requestedBets } = readJson<Body>(request);
  // A missing customer fails here too, because undefined never equals the user's id.
  if (customer?.user_id !== user.id) refuse(403, "unauthorized_access", "The bet is another user's.");
  const state = getProvenState(customer?.geotoken ?? "");
  // Three things must agree: the geotoken proves a state, the header names the same one, and
  // betting is open there. A token for NJ with another state in the header is refused.
  if (!state || state !== request.headers.jurisdiction || !isProductOpen("betting", state))
    return refuse(403, "custom_unable_to_find_market_or_betting_on_blocked_content", "The location isn't proved.");

  // `readBets` goes through the whole slip before the first `placeBet`. If one bet is invalid, the
  // refusal comes before any is charged; placing inside the same loop would break that.
  const slip = readBets(user, requestedBets).map((wager) => placeBet(user, wager, state));
  // Confirming here sends the messages before this function has returned its response. Such a slip
  // must not join the waiting ones, or a tick would decide it again.
  if (confirmationSwitch.value === "early") confirmSlip(slip);
  else unconfirmedSlips.push(slip);
  // These are producer ids, the same as `bet_producer_id` in the lists and `betProducerId` in the
  // messages, not the ids that "GET /auth/bet/:id" expects.
  return { json: { data: scenario === "empty response" ? [] : slip.map(({ producerId }) => ({ id: producerId })) } };
});

function describeBet(bet: Bet, url: URL) {
  const { legs, stakeParts, result } = bet;
  const isFree = stakeParts.free > 0;
  // With odds of 2.5, `current_odds` is 2.5 for a paid bet and 1.5 for a free one.
  const odds = oddsOf(legs);
  // Legs on one game share an event, so a same-game combination of two legs becomes one event with
  // two selections, while two games give two events.
  const events = [...Map.groupBy(legs, ({ match }) => match)].map(([match, legsOfMatch]) => ({
    ...describeEvent(match, url),
    selections: legsOfMatch.map(({ option, market, odds, result }) => ({
      ...aLeg(option, describeMarket(market, url)),
      odds,
      result,
    })),
  }));
  // The fields after the spread replace the defaults of `aBet`, so the order matters.
  return {
    // Derives the bet's type and its number of selections from the events.
    ...aBet({ events }),
    id: bet.id,
    bet_producer_id: bet.producerId,
    status: bet.status,
    result,
    stake: bet.stake / 100,
    potential_payout: payoutOf(bet) / 100,
    amount_won: bet.won / 100,
    requested_odds: requestedOddsOf(legs),
    // A free bet doesn't pay back its stake. The service considers that in these odds, but not in the requested ones.
    current_odds: isFree ? odds - 1 : odds,
    is_kivo_bucks: isFree,
    location: bet.location,
    created_at: bet.createdAt,
    settled_at: bet.settledAt,
    can_be_cashed_out: canBeCashedOut(bet),
    has_been_cashed_out: result === "CASHEDOUT",
    events, // again, because `aBet` returns them with a wider type
  };
}

/**
 * Bets that still wait for confirmation and rejected ones fit no status listed here, so they don't
 * appear under "Open". A won or lost bet can be in two tabs, its own and "Settled".
 */
const tabFilters: Record<string, (bet: Bet) => boolean> = {
  Open: ({ status }) => status === "CONFIRMED",
  Settled: ({ status }) => status === "SETTLED",
  Won: ({ result }) => result === "WON",
  Lost: ({ result }) => result === "LOST",
};

const pageSize = 25;

function listBets(request: ServiceRequest): ResponseTo<"GET /auth/bets"> {
  const user = requireUser(request, { jurisdiction: "may be empty", contentType: "json" });
  const { searchParams } = request.url;
  // A missing tab means "Open"; an unknown one is refused rather than read as an empty list.
  const isInTab = tabFilters[searchParams.get("tab") ?? "Open"] ?? refuse(400, "unknown_tab", "There is no such tab.");
  const page = Number(searchParams.get("page") ?? 1);
  // Filtering keeps the order of `bets`, which has the newest first.
  const listed = bets.filter((bet) => bet.userId === user.id && isInTab(bet));
  // Pages count from 1. With 30 bets, page 2 takes those from index 25 and `last_page` is 2.
  // Without bets, `Math.max` keeps `last_page` at 1, and a page past the end is just empty.
  return {
    json: {
      data: listed.slice((page - 1) * pageSize, page * pageSize).map((bet) => describeBet(bet, request.url)),
      meta: { current_page: page, last_page: Math.max(1, Math.ceil(listed.length / pageSize)) },
    },
  };
}

/** Prices of same-game combinations, and users' bets. */
const betsService: Service = {
  routes: morvaneRoutes({
    "POST /bet-builder": priceSameGame,
    "POST /auth/bet": placeBets,
    "GET /auth/bets": listBets,
    "GET /auth/bet/:id": (request) => {
      const user = requireUser(request, { jurisdiction: "may be empty", contentType: "json" });
      // Another user's bet gets the same 404 as one that doesn't exist. No tab filter applies, so
      // the status of the bet doesn't matter.
      const bet = bets.find(({ id, userId }) => id === request.params.id && userId === user.id);
      return { json: { data: describeBet(bet ?? refuse(404, "bet_not_found", "There is no such bet."), request.url) } };
    },
    "GET /auth/bet-stake-limit": (request) => {
      requireUser(request, { jurisdiction: "may be empty" });
      if (!isStakeLimitKnown()) refuse(503, "service_unavailable", "The limit is unknown.");
      if (!request.url.searchParams.get("market_ids")) refuse(400, "market_ids_missing", "There are no market ids.");
      // The limit is kept in cents: 50000 becomes 500.
      return { json: { data: { limit: getStakeLimit() / 100 } } };
    },
  }),
};

export default betsService;
