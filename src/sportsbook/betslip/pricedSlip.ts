import { sum } from "../../foundation/money/money";
import { AcceptMultiplierChanges } from "../../session/account/userSettings";
import {
  adjustedPayout,
  adjustOdds,
  generateSgpOddsId,
  isOptionOpen,
  isOptionSuspended,
  MAX_ODDS,
  roundToTwoDecimals,
} from "./calculations";
import { agreedOddsOf, isAccepted } from "./price";
import type { Combination, Group, Obstacle, Odds, PricedBet, PricedSlip, Reason } from "./pricedSlipTypes";
import type { BetSlipSelection, SbkBetSlipState } from "./slip";
import { validateStakeInput, validateTotalStake } from "./stakeRules";
import { BetIds, BetSubmissionStatus, BetTypes, ComboBetTypes } from "./vocabulary";

type State = Readonly<SbkBetSlipState>;

const productOf = (factors: readonly number[]) =>
  roundToTwoDecimals(factors.reduce((product, factor) => product * factor, 1));

const noPrice = { odds: 0 };

/** `key` is an option's id, or the key of the common odds of several selections. */
function oddsOf(key: string, { options, sgpPrices }: State): Odds {
  const price = options[key] ?? sgpPrices[key] ?? noPrice;
  return { odds: price.odds, agreedOdds: agreedOddsOf(price) };
}

const marketOf = ({ marketId }: BetSlipSelection, { markets }: State) => markets[marketId];

function isOpen(selection: BetSlipSelection, state: State) {
  const status = state.options[selection.optionId]?.status ?? "";
  return isOptionOpen(status, state.producerStatus, !!marketOf(selection, state)?.published);
}

const selectionsOf = ({ selectionOrder, selections }: State) => selectionOrder.flatMap((id) => selections[id] ?? []);

export function createGroup(eventId: string, selections: readonly BetSlipSelection[], state: State): Group {
  const ids = selections.map(({ id }) => id);
  const key = ids.length > 1 ? generateSgpOddsId(ids, eventId) : ids.join();
  return { ...oddsOf(key, state), key, eventId, selections, isConflicting: !!state.sgpPrices[key]?.isConflicting };
}

function groupByEvent(state: State): Combination["groups"] {
  const byEvent = new Map<string, BetSlipSelection[]>();
  for (const selection of selectionsOf(state)) {
    if (!selection.isComboEnabled || !isOpen(selection, state)) continue;
    byEvent.set(selection.eventId, [...(byEvent.get(selection.eventId) ?? []), selection]);
  }
  return new Map([...byEvent].map(([eventId, selections]) => [eventId, createGroup(eventId, selections, state)]));
}

/** The key of a bet's stake limit: the ids of its markets. */
export const marketsKeyOf = ({ legs }: Pick<PricedBet, "legs">) =>
  legs
    .map(({ selection }) => selection.marketId)
    .sort()
    .join();

type Content = Odds & Pick<PricedBet, "id" | "betType" | "legs" | "isSuspended" | "isOpen" | "isToReview">;

function priceBet(content: Content, state: State): PricedBet {
  const { id, odds } = content;
  const { bets, editBetId, showKeyboard, useKivoBucks, stakeConstraints, stakeLimits } = state;
  const { stake = 0, isKivoBucks: isKivoBucksStake } = bets[id] ?? {};
  // While the stake is being typed, it has the currency of the pad.
  const isKivoBucks = isKivoBucksStake || (editBetId === id && showKeyboard && useKivoBucks);
  const stakeLimit = stakeLimits[marketsKeyOf(content)];
  return {
    ...content,
    stake,
    isKivoBucks,
    payout: adjustedPayout(odds, { stake, isKivoBucks }),
    hasMaxOddsError: adjustOdds(odds, isKivoBucks) > MAX_ODDS,
    stakeInputError:
      stakeConstraints && stake
        ? validateStakeInput({ ...stakeConstraints, betStake: stake, isKivoBucks, stakeLimit })
        : undefined,
  };
}

function priceSingle(selection: BetSlipSelection, state: State) {
  const { id, optionId } = selection;
  const price = oddsOf(id, state);
  const status = state.options[optionId]?.status ?? "";
  const content = {
    ...price,
    id,
    betType: BetTypes.Single,
    legs: [{ selection, odds: price.odds, isSameGame: false }],
    isSuspended: isOptionSuspended(status, state.producerStatus, !!marketOf(selection, state)?.published),
    isOpen: price.odds > 0 && isOpen(selection, state),
    isToReview: !isAccepted(price, state),
  };
  return priceBet(content, state);
}

function typeOf(groups: readonly Group[]) {
  if (groups.length < 2) return ComboBetTypes.SGP;
  return groups.every(({ selections }) => selections.length === 1) ? ComboBetTypes.Parlay : ComboBetTypes.SGP_Plus;
}

function priceCombo(state: State): Combination {
  const groups = groupByEvent(state);
  const combined = [...groups.values()].filter(({ isConflicting }) => !isConflicting);
  const legs = combined.flatMap(({ selections, odds }) =>
    selections.map((selection) => ({ selection, odds, isSameGame: selections.length > 1 })),
  );
  // The service multiplies in the same order. Another order may change the last binary digit, and then a cent.
  const odds = productOf(combined.map((group) => group.odds));
  const isOpen = legs.length > 1 && odds > 0;
  const content = {
    id: BetIds.COMBO,
    betType: BetTypes.Combo,
    legs,
    odds,
    agreedOdds: productOf(combined.map(({ agreedOdds }) => agreedOdds)),
    isSuspended: false,
    isOpen,
    isToReview: isOpen && combined.some((group) => !isAccepted(group, state)),
  };
  const groupsKey = [...groups.values()].flatMap(({ selections }) => selections.map(({ id }) => id)).join();
  return { ...priceBet(content, state), type: typeOf(combined), groups, groupsKey };
}

/** Returns keys that identify a bet regardless of its stake. Combinations with a common leg share a key. */
export const getBetKeys = (id: string, legIds: readonly string[]) =>
  id === BetIds.COMBO ? legIds.map((legId) => `${id} ${legId}`) : [id];

const isUndecided = ({ id, legs }: PricedBet, { undecidedBets }: State) =>
  getBetKeys(
    id,
    legs.map(({ selection }) => selection.id),
  ).some((name) => undecidedBets.includes(name));

type Contents = Omit<PricedSlip, "action" | "reason" | "terms">;

function findObstacle({ betType, legs, isOpen, hasMaxOddsError }: PricedBet): Obstacle | undefined {
  if (hasMaxOddsError) return "MAX_ODDS";
  if (betType === BetTypes.Single) return isOpen ? undefined : "SUSPENDED";
  // A combination with enough legs that isn't open is only waiting for its price.
  return legs.length < 2 ? "TOO_FEW_LEGS" : undefined;
}

/**
 * Returns the first reason why a bet with a stake can't be placed. Wrong stakes come first because they block all bets, while
 * the other reasons only leave one out.
 */
function findReason({ staked, placed, totalStakeErrors }: Contents): Reason | undefined {
  const reasons: { type?: Reason["type"]; betId?: string }[] = [
    ...placed.map(({ id, stakeInputError }) => ({ type: stakeInputError, betId: id })),
    ...totalStakeErrors.map((type) => ({ type })),
    ...staked.map((bet) => ({ type: findObstacle(bet), betId: bet.id })),
  ];
  return reasons.find((reason): reason is Reason => reason.type !== undefined);
}

function findAction(state: State, { placed, toReview, totalStakeErrors }: Contents) {
  const { betSubmissionStatus, userSettings, isSgpFetching } = state;
  const { Submitting, Success } = BetSubmissionStatus;
  if (betSubmissionStatus === Submitting || betSubmissionStatus === Success) return "wait";
  if (placed.some((bet) => isUndecided(bet, state))) return "checkOutcome";
  const isOnlyHigher = userSettings?.accept_multiplier_changes === AcceptMultiplierChanges.HIGHER;
  if (toReview.length && (isOnlyHigher || !totalStakeErrors.length)) return "review";
  const isValid = placed.length && !totalStakeErrors.length && !placed.some(({ stakeInputError }) => stakeInputError);
  return isValid && !isSgpFetching ? "place" : "nothing";
}

const stakeOf = (bets: readonly PricedBet[]) => sum(...bets.map(({ stake }) => stake));

function priceSlip(state: State): PricedSlip {
  const combo = priceCombo(state);
  const singles = selectionsOf(state).map((selection) => priceSingle(selection, state));
  const bets = Object.fromEntries([...singles, combo].map((bet) => [bet.id, bet]));
  const staked = state.betOrder.flatMap((id) => bets[id] ?? []).filter(({ stake }) => stake > 0);
  const placed = staked.filter(({ isOpen, hasMaxOddsError }) => isOpen && !hasMaxOddsError);
  const { stakeConstraints } = state;
  const total = {
    totalCashStake: stakeOf(placed.filter(({ isKivoBucks }) => !isKivoBucks)),
    totalKivoBucksStake: stakeOf(placed.filter(({ isKivoBucks }) => isKivoBucks)),
  };
  const pricedSlip = {
    bets,
    combo,
    staked,
    placed,
    stake: stakeOf(placed),
    payout: sum(...placed.map(({ payout }) => payout)),
    totalStakeErrors: stakeConstraints ? validateTotalStake({ ...stakeConstraints, ...total }) : [],
    toReview: [combo, ...singles].filter(({ isToReview }) => isToReview),
  };
  const action = findAction(state, pricedSlip);
  const parts = placed.map(({ id, stake, isKivoBucks, agreedOdds, legs }) => [
    id,
    stake,
    isKivoBucks,
    agreedOdds,
    ...legs.map(({ selection }) => selection.id),
  ]);
  const reason = action === "wait" || action === "checkOutcome" ? undefined : findReason(pricedSlip);
  return { ...pricedSlip, action, reason, terms: [action, ...parts].join(" ") };
}

const cache = new WeakMap<State, PricedSlip>();

/**
 * Calculates the slip's bets with their odds, and what its button does. All code that shows or places bets uses this result, so
 * that users get what they see. It is calculated once per state.
 */
export function getPricedSlip(state: State) {
  const pricedSlip = cache.get(state) ?? priceSlip(state);
  cache.set(state, pricedSlip);
  return pricedSlip;
}
