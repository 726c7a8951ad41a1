import { CancelledError } from "@tanstack/react-query";
import { SgpOddsSchema } from "../../../foundation/answers/bets";
import { GenericError } from "../../../foundation/rest/errors";
import { path } from "../../../foundation/rest/fields";
import { morvane } from "../../../foundation/rest/morvane";
import { queryClient } from "../../../foundation/rest/queryClient";
import type { Shaped } from "../../../foundation/rest/shape";
import { productFlag } from "../../../session/state/flagsAndTexts";
import { useJurisdictionStore } from "../../../session/state/jurisdictionStore";
import { generateSgpOddsId } from "../calculations";
import {
  SgpBetError,
  sgpConflictingErrorCodeSchema,
  sgpDisabledErrorCodeSchema,
  sgpTemporaryErrorCodeSchema,
} from "../errors";
import { getOffer } from "../offer";
import type { BetSlipSelection, SbkBetSlipState } from "../slip";

type State = SbkBetSlipState;
type Change = (state: State) => State;

type SgpBody = { event_id: string; bets: { side_bet_id: string; side_bet_option_id: string }[] };

const sgpOddsKeys = {
  all: ["sgpOdds"],
  sgpOdds: (body: SgpBody) => ["sgpOdds", body],
};

const isTemporary = (error: unknown) => error instanceof SgpBetError && sgpTemporaryErrorCodeSchema(error.code);

/** What several selections of one event pay together. */
async function getSgpOdds(body: SgpBody, onFetchingStart: () => void): Promise<Shaped<typeof SgpOddsSchema>> {
  if (!productFlag("sgp_enabled")(useJurisdictionStore.getState()))
    throw new SgpBetError("sgp_not_enabled", "sgp_not_enabled");
  onFetchingStart();
  try {
    const answer = await morvane.post(path`/bet-builder`, SgpOddsSchema, { json: body });
    if (answer.data.odds > 0) return answer;
    throw new SgpBetError("The answer holds no odds.", "sgp_not_available_pricing");
  } catch (error) {
    if (!(error instanceof GenericError)) throw error;
    const [code = "sgp_temporarily_unavailable"] = error.error_codes;
    throw new SgpBetError(error.message || "Unable to generate SGP or bet builder odds.", code);
  }
}

function combineOnly(state: State, isCombined: (selection: BetSlipSelection) => boolean): State {
  const changed = Object.values(state.selections)
    .filter((selection) => selection.isComboEnabled !== isCombined(selection))
    .map((selection) => [selection.id, { ...selection, isComboEnabled: !selection.isComboEnabled }]);
  return { ...state, selections: { ...state.selections, ...Object.fromEntries(changed) } };
}

/** Leaves only the first of these selections in the combination. */
function handleSgpError(state: State, selectionIds: readonly string[]) {
  const first = state.selectionOrder.find((id) => selectionIds.includes(id));
  return combineOnly(state, ({ id, isComboEnabled }) => (selectionIds.includes(id) ? id === first : isComboEnabled));
}

/** Takes the whole event out of the combination. */
const handleSgpToggleOff = (state: State, disabledEventId: string) =>
  combineOnly(state, ({ eventId, isComboEnabled }) => isComboEnabled && eventId !== disabledEventId);

type Refresh = {
  state: State;
  eventId: string;
  selectionIds: readonly string[];
  /** Before each request. What is known from the last half minute needs none. */
  onFetchingStart: () => void;
  /** Whether new odds wait for the user, who could place at the former ones until they came. */
  isToAccept: () => boolean;
  forceUpdate?: boolean;
};

/** Whether exactly these selections of the event are in the combination. */
const isInCombo = (selectionIds: readonly string[], eventId: string, state: State) =>
  getOffer(state)
    .combo.groups.get(eventId)
    ?.selections.map(({ id }) => id)
    .join() === selectionIds.join();

function takeSgpOdds(state: State, key: string, odds: number, isToAccept: boolean): State {
  const { sgpOdds, sgpOddsChanges, agreedOdds } = state;
  const previousOdds = sgpOdds[key];
  const taken = { ...state, sgpOdds: { ...sgpOdds, [key]: odds } };
  if (!isToAccept || !previousOdds || previousOdds === odds) return taken;
  return {
    ...taken,
    sgpOddsChanges: { ...sgpOddsChanges, [key]: previousOdds },
    agreedOdds: { [key]: sgpOddsChanges[key] ?? previousOdds, ...agreedOdds },
  };
}

/**
 * Reads what the selections of one event pay together. Gives the change for the slip as it is by then, so that what
 * others have changed meanwhile stays. Never fails; a read that a later one has cancelled changes nothing.
 */
export async function updateSgpOdds({
  state: { sgpEventDisabled, selections },
  eventId,
  selectionIds,
  onFetchingStart,
  isToAccept,
  forceUpdate = false,
}: Refresh): Promise<Change> {
  const disable: Change = (state) =>
    handleSgpError({ ...state, sgpEventDisabled: { ...state.sgpEventDisabled, [eventId]: true } }, selectionIds);
  if (sgpEventDisabled[eventId]) return disable;

  const key = generateSgpOddsId(selectionIds, eventId);
  const bets = selectionIds
    .flatMap((id) => selections[id] ?? [])
    .map(({ marketId, optionId }) => ({ side_bet_id: marketId, side_bet_option_id: optionId }));
  const body = { event_id: eventId, bets };
  const queryKey = sgpOddsKeys.sgpOdds(body);
  try {
    // Silently: otherwise a cancelled read would give the answer before it as if it were a new one.
    await queryClient.cancelQueries({ queryKey: sgpOddsKeys.all }, { silent: true });
    if (forceUpdate) await queryClient.invalidateQueries({ queryKey, refetchType: "none" });
    const { data } = await queryClient.fetchQuery({
      queryKey,
      queryFn: () => getSgpOdds(body, onFetchingStart),
      staleTime: 30_000,
      retry: (failures, error) => failures < 3 && isTemporary(error),
      retryDelay: 1000,
    });
    return (state) => ({
      ...takeSgpOdds(state, key, data.odds, isToAccept()),
      sgpEventDisabled: { ...state.sgpEventDisabled, [eventId]: false },
      sgpTemporaryIssue: { ...state.sgpTemporaryIssue, [eventId]: false },
    });
  } catch (error) {
    if (error instanceof CancelledError) return (state) => state;
    const code = error instanceof SgpBetError ? error.code : "";
    if (sgpConflictingErrorCodeSchema(code))
      return (state) => ({ ...state, sgpOdds: { ...state.sgpOdds, [key]: false } });
    if (sgpDisabledErrorCodeSchema(code)) return disable;
    return (state) =>
      isInCombo(selectionIds, eventId, state)
        ? handleSgpToggleOff({ ...state, sgpTemporaryIssue: { ...state.sgpTemporaryIssue, [eventId]: true } }, eventId)
        : state;
  }
}
