/*
 * Quotes what open bets are worth now and pays them out at that price. Reading an amount makes an
 * offer for the bet, and cashing out succeeds only if the request names exactly the offer that is
 * still valid. A request with another amount is refused together with a fresh offer, which the
 * client can accept in its next request. Switches play missing, changed and failing offers.
 */
import { setTimeout as wait } from "node:timers/promises";
import { withMoneyFailureSwitch } from "../../core/failureSwitches.ts";
import { morvaneRoutes, requireActiveUser, requireUser } from "../../core/morvane.ts";
import type { ResponseTo } from "../../core/responseTypes.ts";
import {
  EarlyResponse,
  readJson,
  refuse,
  type Service,
  type ServiceRequest,
  type ServiceResponse,
} from "../../core/service.ts";
import { defineRequestSwitch, defineSwitch } from "../../core/switches.ts";
import { bets } from "../../world/sportsbook/bets.ts";
import { canBeCashedOut, cashOut, currentValueOf, getValidOffer, makeOffer } from "../../world/sportsbook/cashOut.ts";
import type { User } from "../../world/users.ts";
import { toCents } from "../../world/wallets.ts";

const offerSwitch = defineSwitch("sportsbook.cashOutOffer", ["fine", "as text", "none", "missing", "failed", "slow"]);
/** "price up" and "price down" reject the request with a new offer. */
const nextScenario = defineRequestSwitch("sportsbook.cashOut", [
  "as offered",
  "price up",
  "price down",
  "cashout_bet_not_eligible",
  "cashout_not_enabled",
  "cashout_offer_changed",
  "cashout_unavailable",
  "no_cashout_allowed",
  "without a code",
]);

/**
 * Looks for the id among the user's own bets only, so another user's bet is as unknown as a
 * missing one.
 */
const findBet = (user: User, id: string) => bets.find((bet) => bet.id === id && bet.userId === user.id);

async function readOffers(request: ServiceRequest): Promise<ResponseTo<"POST /auth/cash-out-amount">> {
  const user = requireUser(request, { jurisdiction: "may be empty", contentType: "json" });
  const scenario = offerSwitch.value;
  if (scenario === "failed") refuse(503, "cashout_unavailable", "There are no prices now.");
  if (scenario === "slow") await wait(3000);
  const { bet_group_ids: ids } = readJson<{ bet_group_ids: string[] }>(request);
  if (!Array.isArray(ids) || !ids.length) refuse(400, "cashout_bet_not_found", "There are no bet ids.");
  const offerFor = (id: string) => {
    const bet = findBet(user, id);
    // Null stands for "no offer", so one unknown or ineligible id doesn't spoil the answer for the
    // others.
    if (scenario === "none" || !bet || !canBeCashedOut(bet)) return null;
    // Offers are made in cents and sent in dollars: 1234 becomes 12.34, or "12.34" in the scenario
    // "as text".
    const dollars = makeOffer(bet) / 100;
    return scenario === "as text" ? String(dollars) : dollars;
  };
  // "missing" leaves the ids out altogether, unlike "none", which lists each with null. No offers
  // are made then, as `offerFor` isn't called.
  return { json: { data: scenario === "missing" ? {} : Object.fromEntries(ids.map((id) => [id, offerFor(id)])) } };
}

/** The service has two similar codes: "cashout_offer_change" comes with a new offer, "cashout_offer_changed" without one. */
function refuseWithOffer(cents: number): never {
  const errors = { extra: { cashable_amount: cents / 100 } };
  const message = "The offer has changed.";
  throw new EarlyResponse({ status: 422, json: { message, error_codes: ["cashout_offer_change"], errors } }, message);
}

const cashOutBet = withMoneyFailureSwitch("cashOut", (request: ServiceRequest): ServiceResponse => {
  const user = requireActiveUser(request, { jurisdiction: "may be empty", contentType: "json" });
  const { bet_group_id: id, cashout_amount: amount } = readJson<{ bet_group_id: string; cashout_amount: number }>(
    request,
  );
  const bet = findBet(user, id) ?? refuse(404, "cashout_bet_not_found", "There is no such bet.");
  // Asked before the general check, so a repeated request learns that the bet is already cashed
  // out and not merely that it isn't eligible.
  if (bet.result === "CASHEDOUT") refuse(422, "cashout_already_cashedout", "The bet is cashed out.");
  if (!canBeCashedOut(bet)) refuse(422, "cashout_bet_not_eligible", "The bet can't be cashed out.");
  const scenario = nextScenario();
  if (scenario === "without a code") return { status: 422, json: { message: "This can't be done now.", errors: {} } };
  // In cents, like the amount it is compared with below. It can be missing, when no offer is
  // valid.
  const offer = getValidOffer(bet);
  if (scenario === "price up" || scenario === "price down") {
    const change = scenario === "price up" ? 1.2 : 0.8;
    // An offer of 1000 cents becomes 1200 or 800. Without a valid offer the current value is the
    // base. The changed price is made the bet's new offer, so the client can accept it next.
    const newOffer = Math.round((offer ?? currentValueOf(bet)) * change);
    refuseWithOffer(makeOffer(bet, newOffer));
  }
  // The remaining scenarios are named after the error codes they send, so the name goes out
  // unchanged.
  if (scenario !== "as offered") refuse(422, scenario, "The bet can't be cashed out now.");
  const cents = toCents(amount);
  // Comparing whole cents avoids the fractions of dollar amounts. Without a valid offer no amount
  // matches, so the client gets a new offer here too. The refusal throws, so `cashOut` runs only
  // for the exact amount offered.
  if (typeof amount !== "number" || cents !== offer) refuseWithOffer(makeOffer(bet));
  cashOut(bet, cents);
  return { json: { data: {} } };
});

/** Cash-outs: bets that are paid out before their games end. */
const cashOutService: Service = {
  routes: morvaneRoutes({
    "POST /auth/cash-out-amount": readOffers,
    "POST /auth/cash-out-bet": cashOutBet,
  }),
};

export default cashOutService;
