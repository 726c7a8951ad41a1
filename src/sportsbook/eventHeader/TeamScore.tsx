import { Text, type TextProps } from "../../design/primitives/Text";
import { useEventWinningSide, useTeamScore } from "../../sports/live/selectors";
import type { SbkEvent } from "../../sports/sportsbook/events";

export type Side = "away" | "home";
type WinningSide = ReturnType<typeof useEventWinningSide>;

/** The away team comes first, as everywhere. */
export const sides: Side[] = ["away", "home"];

const isLosingSide = (side: Side, winningSide: WinningSide) =>
  (winningSide === "home" || winningSide === "away") && winningSide !== side;

export const getTextColor = (side: Side, winningSide: WinningSide) =>
  isLosingSide(side, winningSide) ? "white" : "gray1";
export const getTextOpacity = (side: Side, winningSide: WinningSide) => (isLosingSide(side, winningSide) ? 0.6 : 1);

type Props = Omit<TextProps, "children" | "color" | "opacity"> & { event: SbkEvent; side: Side };

/** The score of one team. It fades when the other has won. */
export function TeamScore({ event, side, ...textProps }: Props) {
  const winningSide = useEventWinningSide(event);
  return (
    <Text {...textProps} color={getTextColor(side, winningSide)} opacity={getTextOpacity(side, winningSide)}>
      {useTeamScore(event, side)}
    </Text>
  );
}
