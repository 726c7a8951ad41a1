import type { ColorName } from "../../design/tokens/designSystem";
import type { EventStatus, Outcome, Result, VoidType } from "../../foundation/graphql/enumerations";

type Maybe<Value> = Value | null | undefined;

const statusType = {
  INCORRECT: "incorrect",
  CORRECT: "correct",
  VOID: "void",
  REVIVED: "revived",
  TIE: "tie",
  UPCOMING: "upcoming",
  IN_PROGRESS_LESS: "in_progress_less",
  IN_PROGRESS_MORE: "in_progress_more",
} as const;

export type PickStatus = (typeof statusType)[keyof typeof statusType];

/** The colours of decided picks. */
export const colorMap: Partial<Record<PickStatus, ColorName>> = {
  incorrect: "red2",
  correct: "green1",
  void: "gray3",
  revived: "liliac",
  tie: "orange",
};

export const resultMap: Record<Result, PickStatus> = { LOSS: "incorrect", WIN: "correct", VOID: "void" };

const standardVoids: Maybe<VoidType>[] = ["MANUAL", "NOT_PLAYED", null, undefined];

/**
 * Whether the pick is void and was neither tied nor revived, so that it has no value to show. The void type "STANDARD" isn't
 * included, despite its name: picks of cancelled entries have it.
 */
export const getIsStandardVoid = (result: Maybe<Result>, voidType: Maybe<VoidType>) =>
  result === "VOID" && standardVoids.includes(voidType);

const getStatusForInProgress = ({ outcome }: { outcome: Outcome }): PickStatus =>
  outcome === "LESS" ? "in_progress_less" : "in_progress_more";

type PickResult = { result: Maybe<Result>; voidType: Maybe<VoidType> };

/** Returns a void pick's status. Picks of cancelled entries also count as revived here; `getDecidedStatus` leaves them out. */
export function getStatusForVoid({ result, voidType }: PickResult): PickStatus {
  if (getIsStandardVoid(result, voidType)) return "void";
  return voidType === "TIE" ? "tie" : "revived";
}

/** Returns the status of a decided pick. Undefined for open picks and those of a cancelled entry. */
export const getDecidedStatus = ({ result, voidType }: PickResult) => {
  if (result !== "VOID") return result ? resultMap[result] : undefined;
  return voidType === "STANDARD" ? undefined : getStatusForVoid({ result, voidType });
};

const getStatusForResult = ({ result }: Pick<PickResult, "result">): PickStatus =>
  (result && resultMap[result]) ?? "upcoming";

/** Returns the status of any pick, open or decided. */
export function getPickStatus(pick: PickResult & { outcome: Outcome; eventStatus: Maybe<EventStatus> }): PickStatus {
  if (pick.eventStatus === "IN_PROGRESS" && !pick.result) return getStatusForInProgress(pick);
  return pick.result === "VOID" ? getStatusForVoid(pick) : getStatusForResult(pick);
}
