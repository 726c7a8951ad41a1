import { PICK_TYPE_LABEL_SIMPLE } from "../../foundation/config/appConstants";
import { formatNumber } from "../../foundation/formatting/numbers";
import type { Outcome } from "../../foundation/graphql/enumerations";
import { checkIfRegularProjection } from "../../sports/fantasy/projectionTypes";
import { formatPlayerName } from "../../sports/players/formatPlayerName";
import type { Player, Projection } from "../events/events";
import { getPickTypeLabel } from "./gameModes";
import { lineOf } from "./projectionChanges";

type Kind = Partial<Pick<Projection, "type" | "nonRegularPercentage">>;
type Line = Kind & Pick<Projection, "type" | "value" | "nonRegularValue" | "label">;

/** "25% off" or "30% increase", as its line has moved from the regular one. */
export const getDiscountLabel = (percentage: number) =>
  `${Math.abs(percentage)}% ${percentage > 0 ? "increase" : "off"}`;

/** What the eye knows by badge and colour: "boosted", "25% off". Empty for a regular line. */
export function getLineKindLabel({ type, nonRegularPercentage }: Kind) {
  if (!type || checkIfRegularProjection(type)) return "";
  return type === "SPECIAL" && nonRegularPercentage ? getDiscountLabel(nonRegularPercentage) : getPickTypeLabel(type);
}

/** "More than 13.5 Fantasy PTS, boosted". For screen readers. */
export function getPickLabel(outcome: Outcome, projection: Line) {
  const line = `${PICK_TYPE_LABEL_SIMPLE[outcome]} than ${formatNumber(lineOf(projection))} ${projection.label}`;
  return [line, getLineKindLabel(projection)].filter(Boolean).join(", ");
}

/** The player's line that a button is about. */
export type PlayerLine = { player: Pick<Player, "firstName" | "lastName">; projection: Line };

/** The accessibility label of a button that makes or changes a pick: a screen has many of them. */
export const getPickButtonLabel = (outcome: Outcome, { player, projection }: PlayerLine) =>
  `${getPickLabel(outcome, projection)}, ${formatPlayerName(player)}`;
