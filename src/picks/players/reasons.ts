import type { ProjectionStatus } from "../slip/projectionChanges";

const keys = {
  "event-removed": "projection_event_removed",
  removed: "projection_removed",
  "type-changed": "projection_type_changed",
  "outcome-removed": "projection_outcome_removed",
  suspended: "projection_suspended",
} as const satisfies Partial<Record<ProjectionStatus["status"], string>>;

const isKnown = (reason: string | undefined): reason is keyof typeof keys => !!reason && Object.hasOwn(keys, reason);

/** Why a pick can't be made any more: the key of its text in "lineup_update_modal". */
export const mapReasonToI18NKey = (reason: string | undefined) => (isKnown(reason) ? keys[reason] : "unavailable");
