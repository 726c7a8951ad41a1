import type { Channel } from "../../../foundation/channel";
import { generateSgpOddsId, getComboBetType, getComboSelections, groupSelectionIdsByEvent } from "../calculations";
import { BetPayloadError, GenerateBetsPayloadError } from "../errors";
import { validBetsSelector } from "../selectors";
import type { BetSlipBet, BetSlipSelection, SbkBetSlipState } from "../slip";
import { BetTypes, ComboBetTypes, MAX_SELECTIONS } from "../vocabulary";

type State = Readonly<SbkBetSlipState>;

/** What all bets of a slip have in common. */
type Common = { currency: string; channel: Channel };

/** "BETBUILDER" shares its odds with the other selections of its event. */
type SelectionType = "WIN" | "BETBUILDER";

/** What a combination is called, by its number of selections. */
const COMBO_BET_TYPE_NAMES: Readonly<Record<number, string>> = {
  2: "DOUBLE",
  3: "TREBLE",
  4: "FOURFOLD",
  5: "FIVEFOLD",
  6: "SIXFOLD",
  7: "SEVENFOLD",
  8: "EIGHTFOLD",
  9: "NINEFOLD",
  10: "TENFOLD",
  11: "ELEVENFOLD",
  12: "TWELVEFOLD",
  13: "THIRTEENFOLD",
  14: "FOURTEENFOLD",
  15: "FIFTEENFOLD",
  16: "SIXTEENFOLD",
  17: "SEVENTEENFOLD",
  18: "EIGHTEENFOLD",
  19: "NINETEENFOLD",
  20: "TWENTYFOLD",
};

type Fail = (error: string) => never;

const failAs =
  (kind: string): Fail =>
  (error) => {
    throw new GenerateBetsPayloadError(`${kind}_${error}`);
  };

type Leg = { selectionType: SelectionType; selection: BetSlipSelection; selectionId: string; odds: number };

const generateSelectionPayload = ({ selectionType, selection, selectionId, odds }: Leg) => ({
  selection_type: selectionType,
  parts: [
    {
      fixture_id: selection.eventId,
      side_bet_id: selection.marketId,
      winner_id: selectionId,
      type: "WIN",
      order: 1,
      odds,
      starting_price: false,
      best_odds_guaranteed: false,
    },
  ],
});

type SelectionPayload = ReturnType<typeof generateSelectionPayload>;

/** A selection at its own odds, unless the odds of its group are given. */
function legOf(selectionId: string, state: State, fail: Fail, findGroupOdds?: () => number) {
  const selection = state.selections[selectionId] ?? fail(BetPayloadError.MissingSelection);
  const option = state.options[selectionId] ?? fail(BetPayloadError.MissingOption);
  const odds = findGroupOdds?.() ?? option.odds;
  return generateSelectionPayload({
    selectionType: findGroupOdds ? "BETBUILDER" : "WIN",
    selection,
    selectionId,
    odds,
  });
}

/** Several selections of one event, which have one price together. */
function sameGameLegs(ids: readonly string[], eventId: string, state: State, fail: Fail) {
  if (ids.length > MAX_SELECTIONS) fail(BetPayloadError.ComboBetMaxSelections);
  const findOdds = () => state.sgpOdds[generateSgpOddsId(ids, eventId)] || fail(BetPayloadError.MissingSgpOdds);
  return ids.map((id) => legOf(id, state, fail, findOdds));
}

const stakeOf = ({ stake }: BetSlipBet, fail: Fail) => stake || fail(BetPayloadError.MissingStake);

const betEntry = (
  { isKivoBucks = false }: BetSlipBet,
  stake: number,
  selections: SelectionPayload[],
  common: Common,
) => ({
  ...common,
  currency: isKivoBucks ? "FRE" : common.currency,
  is_fixed_odds: true,
  bet_type: COMBO_BET_TYPE_NAMES[selections.length] ?? "SINGLE",
  stake_per_line: stake,
  use_free_money: isKivoBucks,
  selections,
});

function checkLength({ length }: readonly unknown[], fail: Fail) {
  if (length < 2) fail(BetPayloadError.ComboMinSelections);
  if (length > MAX_SELECTIONS) fail(BetPayloadError.ComboBetMaxSelections);
}

function generateSinglesBet(bet: BetSlipBet, state: State, common: Common) {
  const fail = failAs("single");
  const leg = legOf(bet.id, state, fail);
  return betEntry(bet, stakeOf(bet, fail), [leg], common);
}

function generateSgpBet(bet: BetSlipBet, state: State, common: Common) {
  const fail = failAs("sgp");
  const selections = getComboSelections(state);
  checkLength(selections, fail);
  const stake = stakeOf(bet, fail);
  const ids = selections.map(({ id }) => id);
  return betEntry(bet, stake, sameGameLegs(ids, selections[0]?.eventId ?? "", state, fail), common);
}

function generateSgpPlusBet(bet: BetSlipBet, state: State, common: Common) {
  const fail = failAs("sgp_plus");
  const stake = stakeOf(bet, fail);
  const legs = [...groupSelectionIdsByEvent(state)].flatMap(([eventId, ids]) =>
    ids.length > 1 ? sameGameLegs(ids, eventId, state, fail) : ids.map((id) => legOf(id, state, fail)),
  );
  return betEntry(bet, stake, legs, common);
}

function generateComboBet(bet: BetSlipBet, state: State, common: Common) {
  const type = getComboBetType(state);
  if (type === ComboBetTypes.SGP) return generateSgpBet(bet, state, common);
  if (type === ComboBetTypes.SGP_Plus) return generateSgpPlusBet(bet, state, common);
  const fail = failAs("combo");
  const selections = getComboSelections(state);
  checkLength(selections, fail);
  const stake = stakeOf(bet, fail);
  return betEntry(
    bet,
    stake,
    selections.map(({ id }) => legOf(id, state, fail)),
    common,
  );
}

const generateBetPayload = (bet: BetSlipBet, state: State, common: Common) =>
  bet.betType === BetTypes.Combo ? generateComboBet(bet, state, common) : generateSinglesBet(bet, state, common);

/** What is placed of a slip. */
export const getStakedBets = (state: State) => validBetsSelector(state).filter(({ stake }) => stake);

/** The request that places a slip, at the prices that it holds. Fails with a `GenerateBetsPayloadError`. */
export const generateBetsPayload = (user_id: string, state: State, geotoken: string, common: Common) => ({
  customer: { user_id, geotoken },
  bets: getStakedBets(state).map((bet) => generateBetPayload(bet, state, common)),
});

export type BetsPayload = ReturnType<typeof generateBetsPayload>;
