import { ScreenReaderText, Text, type TextProps } from "../../design/primitives/Text";
import { PICK_TYPE_LABEL_SIMPLE } from "../../foundation/config/appConstants";
import { formatNumber } from "../../foundation/formatting/formatting";
import type { Outcome } from "../../foundation/graphql/enumerations";
import { checkIfRegularProjection } from "../../sports/fantasy/projectionTypes";
import { formatPlayerName } from "../../sports/players/formatPlayerName";
import type { Player, Projection } from "../events/events";
import { getPickInfo, getPickTypeLabel } from "./gameModes";
import { getLineValue } from "./projectionChanges";

/** What distinguishes a special or boosted line from the regular one. */
type TypeDetails = { type?: Projection["type"]; nonRegularPercentage?: Projection["nonRegularPercentage"] };
type Line = Pick<Projection, "type" | "value" | "nonRegularValue" | "label"> &
  Partial<Pick<Projection, "nonRegularPercentage">>;

/** Returns "25% off" or "30% increase", compared with the regular line. */
export const getDiscountLabel = (percentage: number) =>
  `${Math.abs(percentage)}% ${percentage > 0 ? "increase" : "off"}`;

/** Describes a line's badge and colour for screen readers: "boosted" or "25% off". Empty for a regular line. */
export function getLineTypeLabel({ type, nonRegularPercentage }: TypeDetails) {
  if (!type || checkIfRegularProjection(type)) return "";
  return type === "SPECIAL" && nonRegularPercentage ? getDiscountLabel(nonRegularPercentage) : getPickTypeLabel(type);
}

/** Returns "More than 13.5 Fantasy PTS, boosted", for screen readers. */
export function getPickLabel(outcome: Outcome, projection: Line) {
  const line = `${PICK_TYPE_LABEL_SIMPLE[outcome]} than ${formatNumber(getLineValue(projection))} ${projection.label}`;
  return [line, getLineTypeLabel(projection)].filter(Boolean).join(", ");
}

export type PlayerProjection = { player: Pick<Player, "firstName" | "lastName">; projection: Line };

/** The accessibility label of a pick button. It has the player's whole name, because teammates may share the short one. */
export const getPickButtonLabel = (outcome: Outcome, { player, projection }: PlayerProjection) =>
  `${getPickLabel(outcome, projection)}, ${formatPlayerName(player, /* showFullName */ true)}`;

type Props = Omit<TextProps, "children"> & { pick: { outcome: Outcome; projection: Projection } };

/** Shows "↑ 25.5 Points". */
export const PickInfo = ({ pick: { outcome, projection }, ...text }: Props) => (
  <>
    <Text {...text} aria-hidden>
      {getPickInfo(outcome, projection)}
    </Text>
    <ScreenReaderText>{getPickLabel(outcome, projection)}</ScreenReaderText>
  </>
);
