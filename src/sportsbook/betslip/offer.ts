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
import { findReason, type Reason } from "./reason";
import type { BetSlipSelection, SbkBetSlipState } from "./slip";
import { validateStakeInput, validateTotalStake } from "./stakeRules";
import {
  BetIds,
  BetSubmissionStatus,
  BetTypes,
  ComboBetTypes,
  type StakeInputErrors,
  type TotalStakeErrors,
} from "./vocabulary";

type State = Readonly<SbkBetSlipState>;

/** Decimal odds; 0 while the service hasn't told them. */
type Odds = {
  odds: number;
  /** Those that the user last agreed to. */
  agreedOdds: number;
};

/** What one event brings into the combination. Several selections have one price together. */
export type Group = Odds & {
  /** The key of its price. */
  key: string;
  eventId: string;
  selections: readonly BetSlipSelection[];
  /** They exclude each other, and so drop out of the combination. */
  isConflicting: boolean;
};

export type Leg = {
  selection: BetSlipSelection;
  odds: number;
  /** The odds are those of all legs of its event together. */
  isSameGame: boolean;
};

/** A bet as it could be placed now. Its odds are those before free money loses its stake. */
export type OfferedBet = Odds & {
  id: string;
  betType: BetTypes;
  /** In the order in which they are sent. */
  legs: readonly Leg[];
  /** In dollars; 0 without one. */
  stake: number;
  isKivoBucks: boolean;
  payout: number;
  isSuspended: boolean;
  /** All of it can be bet on, and has its price. */
  isOpen: boolean;
  hasMaxOddsError: boolean;
  stakeInputError?: StakeInputErrors;
  /** A price has changed that the user has to accept first. */
  isToReview: boolean;
};

type Combination = OfferedBet & {
  type: ComboBetTypes;
  /** By the ids of their events. */
  groups: ReadonlyMap<string, Group>;
  /** Names the selections of all groups. */
  groupsKey: string;
};

export type Offer = {
  /** Each selection by itself, and all of them as `BetIds.COMBO`, with a stake or without. */
  bets: Readonly<Record<string, OfferedBet>>;
  combo: Combination;
  /** All that has a stake, in the order in which the stakes were entered. */
  staked: readonly OfferedBet[];
  /** What a press places of it. */
  placed: readonly OfferedBet[];
  /** What that costs and pays, in dollars. */
  stake: number;
  payout: number;
  totalStakeErrors: readonly TotalStakeErrors[];
  /** The bets whose prices have to be accepted first. */
  toReview: readonly OfferedBet[];
  /** What the button does. It looks for bets that may have been placed before it places them again. */
  action: "place" | "look" | "review" | "wait" | "nothing";
  /** The first thing that keeps a bet from being placed, unless bets are being placed. */
  reason?: Reason;
  /** What a press stands for. Of its prices only those agreed to: the others move all the time. */
  terms: string;
};

const productOf = (factors: readonly number[]) =>
  roundToTwoDecimals(factors.reduce((product, factor) => product * factor, 1));

const noPrice = { odds: 0 };

/** Of an option by its id, or of several selections of one event by the key of their price. */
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

export function groupOf(eventId: string, selections: readonly BetSlipSelection[], state: State): Group {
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
  return new Map([...byEvent].map(([eventId, selections]) => [eventId, groupOf(eventId, selections, state)]));
}

/** The key of a bet's stake limit: the ids of its markets. */
export const marketsKeyOf = ({ legs }: Pick<OfferedBet, "legs">) =>
  legs
    .map(({ selection }) => selection.marketId)
    .sort()
    .join();

type Content = Odds & Pick<OfferedBet, "id" | "betType" | "legs" | "isSuspended" | "isOpen" | "isToReview">;

function offerBet(content: Content, state: State): OfferedBet {
  const { id, odds } = content;
  const { bets, editBetId, showKeyboard, useKivoBucks, stakeConstraints, stakeLimits } = state;
  const { stake = 0, isKivoBucks: isStakeFree } = bets[id] ?? {};
  // Also while the stake is still being typed.
  const isKivoBucks = isStakeFree || (editBetId === id && showKeyboard && useKivoBucks);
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

function offerSingle(selection: BetSlipSelection, state: State) {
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
  return offerBet(content, state);
}

function typeOf(groups: readonly Group[]) {
  if (groups.length < 2) return ComboBetTypes.SGP;
  return groups.every(({ selections }) => selections.length === 1) ? ComboBetTypes.Parlay : ComboBetTypes.SGP_Plus;
}

function offerCombo(state: State): Combination {
  const groups = groupByEvent(state);
  const combined = [...groups.values()].filter(({ isConflicting }) => !isConflicting);
  const legs = combined.flatMap(({ selections, odds }) =>
    selections.map((selection) => ({ selection, odds, isSameGame: selections.length > 1 })),
  );
  // The service multiplies in the same order. Another one may change the last binary digit, and with it a cent.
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
  return { ...offerBet(content, state), type: typeOf(combined), groups, groupsKey };
}

/** What tells a bet from others, whatever is staked on it. Combinations with a leg in common count as the same. */
export const nameBet = (id: string, legIds: readonly string[]) =>
  id === BetIds.COMBO ? legIds.map((legId) => `${id} ${legId}`) : [id];

const isUndecided = ({ id, legs }: OfferedBet, { undecidedBets }: State) =>
  nameBet(
    id,
    legs.map(({ selection }) => selection.id),
  ).some((name) => undecidedBets.includes(name));

function findAction(state: State, { placed, toReview, totalStakeErrors }: Omit<Offer, "action" | "reason" | "terms">) {
  const { betSubmissionStatus, userSettings, isSgpFetching } = state;
  const { Submitting, Success } = BetSubmissionStatus;
  if (betSubmissionStatus === Submitting || betSubmissionStatus === Success) return "wait";
  if (placed.some((bet) => isUndecided(bet, state))) return "look";
  const isOnlyHigher = userSettings?.accept_multiplier_changes === AcceptMultiplierChanges.HIGHER;
  if (toReview.length && (isOnlyHigher || !totalStakeErrors.length)) return "review";
  const isValid = placed.length && !totalStakeErrors.length && !placed.some(({ stakeInputError }) => stakeInputError);
  return isValid && !isSgpFetching ? "place" : "nothing";
}

const stakeOf = (bets: readonly OfferedBet[]) => sum(...bets.map(({ stake }) => stake));

function makeOffer(state: State): Offer {
  const combo = offerCombo(state);
  const singles = selectionsOf(state).map((selection) => offerSingle(selection, state));
  const bets = Object.fromEntries([...singles, combo].map((bet) => [bet.id, bet]));
  const staked = state.betOrder.flatMap((id) => bets[id] ?? []).filter(({ stake }) => stake > 0);
  const placed = staked.filter(({ isOpen, hasMaxOddsError }) => isOpen && !hasMaxOddsError);
  const { stakeConstraints } = state;
  const total = {
    totalCashStake: stakeOf(placed.filter(({ isKivoBucks }) => !isKivoBucks)),
    totalKivoBucksStake: stakeOf(placed.filter(({ isKivoBucks }) => isKivoBucks)),
  };
  const offer = {
    bets,
    combo,
    staked,
    placed,
    stake: stakeOf(placed),
    payout: sum(...placed.map(({ payout }) => payout)),
    totalStakeErrors: stakeConstraints ? validateTotalStake({ ...stakeConstraints, ...total }) : [],
    toReview: [combo, ...singles].filter(({ isToReview }) => isToReview),
  };
  const action = findAction(state, offer);
  const parts = placed.map(({ id, stake, isKivoBucks, agreedOdds, legs }) => [
    id,
    stake,
    isKivoBucks,
    agreedOdds,
    ...legs.map(({ selection }) => selection.id),
  ]);
  const reason = action === "wait" || action === "look" ? undefined : findReason(offer);
  return { ...offer, action, reason, terms: [action, ...parts].join(" ") };
}

const offers = new WeakMap<State, Offer>();

/**
 * What the slip offers: its bets with their prices, and what a press on its button does. Whatever shows or places bets reads
 * this one record, which is worked out once for each change of the slip.
 */
export function getOffer(state: State) {
  const offer = offers.get(state) ?? makeOffer(state);
  offers.set(state, offer);
  return offer;
}
