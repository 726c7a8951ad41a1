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
async function getSgpOdds(body: SgpBody): Promise<Shaped<typeof SgpOddsSchema>> {
  if (!productFlag("sgp_enabled")(useJurisdictionStore.getState()))
    throw new SgpBetError("sgp_not_enabled", "sgp_not_enabled");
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
  /** Asks also where the last answer isn't half a minute old. */
  forceUpdate?: boolean;
};

/** Whether exactly these selections of the event are in the combination. */
const isInCombo = (selectionIds: readonly string[], eventId: string, state: State) =>
  getOffer(state)
    .combo.groups.get(eventId)
    ?.selections.map(({ id }) => id)
    .join() === selectionIds.join();

/**
 * Forgets what groups pay that have left the combination: nobody tells how that moves. What the user has agreed to stays
 * known, for the review of a group that comes back at another price.
 */
export function leaveGroups(state: State): State {
  const { sgpOdds, sgpOddsChanges, agreedOdds } = state;
  const combined = new Set([...getOffer(state).combo.groups.values()].map(({ key }) => key));
  const left = new Map(
    Object.entries(sgpOdds).flatMap(([key, odds]) =>
      odds && !combined.has(key) ? [[key, sgpOddsChanges[key] ?? odds] as const] : [],
    ),
  );
  if (!left.size) return state;
  const keep = <Odds>(odds: Readonly<Record<string, Odds>>) =>
    Object.fromEntries(Object.entries(odds).filter(([key]) => !left.has(key)));
  return {
    ...state,
    sgpOdds: keep(sgpOdds),
    sgpOddsChanges: keep(sgpOddsChanges),
    agreedOdds: { ...Object.fromEntries(left), ...agreedOdds },
  };
}

function takeSgpOdds(state: State, key: string, odds: number): State {
  const { sgpOdds, sgpOddsChanges, agreedOdds } = state;
  const previousOdds = sgpOdds[key] || agreedOdds[key];
  const taken = { ...state, sgpOdds: { ...sgpOdds, [key]: odds } };
  if (!previousOdds || previousOdds === odds) return taken;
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
  state: { sgpEventDisabled, selections, sgpOdds },
  eventId,
  selectionIds,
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
    // Not by the age alone: where this read is cancelled, the next one has to ask.
    if (forceUpdate) await queryClient.invalidateQueries({ queryKey, refetchType: "none" });
    const { data } = await queryClient.fetchQuery({
      queryKey,
      queryFn: () => getSgpOdds(body),
      // What was read before a group has come back may have moved meanwhile.
      staleTime: sgpOdds[key] ? 30_000 : 0,
      retry: (failures, error) => failures < 3 && isTemporary(error),
      retryDelay: 1000,
    });
    return (state) =>
      isInCombo(selectionIds, eventId, state)
        ? {
            ...takeSgpOdds(state, key, data.odds),
            sgpEventDisabled: { ...state.sgpEventDisabled, [eventId]: false },
            sgpTemporaryIssue: { ...state.sgpTemporaryIssue, [eventId]: false },
          }
        : state;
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
