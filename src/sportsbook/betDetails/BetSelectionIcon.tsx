import { VoidedMark } from "../../design/icons/voidedIcons";
import { Box } from "../../design/primitives/Box";
import { Path, Svg } from "../../design/svg/svg";
import { designSystem } from "../../design/tokens/designSystem";
import type { Theme } from "../../design/tokens/theme";
import { t } from "../../foundation/texts/texts";

type Space = keyof Theme["spacing"];

/** Large on the bet's screen, small in the shared picture. */
export type BetSelectionVariant = "s" | "l";

/**
 * The space around a leg's texts and icon, and the pieces of the line that connects the legs. The piece below an
 * icon fills the remaining height. The connector is the piece between two events.
 */
type Measures = {
  /** The height of the piece above an icon. */
  lineAboveIcon: number;
  connectorLeft: number;
  connectorHeight: number;
  firstTextTop: Space;
  textTop: Space;
  /** The space to the left of the column with the icons. */
  iconColumnLeft: Space;
  iconSize: number;
  voidedMarkSize: number;
};

export const betSelectionItemStyle: Record<BetSelectionVariant, Measures> = {
  s: {
    lineAboveIcon: 6,
    connectorLeft: 11,
    connectorHeight: 16,
    firstTextTop: "s12",
    textTop: "s8",
    iconColumnLeft: "s4",
    iconSize: 16,
    voidedMarkSize: 10.5,
  },
  l: {
    lineAboveIcon: 14,
    connectorLeft: 17,
    connectorHeight: 32,
    firstTextTop: "s20",
    textTop: "s16",
    iconColumnLeft: "s8",
    iconSize: 20,
    voidedMarkSize: 14.5,
  },
};

const BLACK = "#000000";

const marks = {
  WON: { disc: designSystem.colors.green, stroke: "M5.5 10.5l3 3 6-6.5" },
  LOST: { disc: "#FA052E", stroke: "M6 6l8 8M14 6l-8 8" },
};

type MarkProps = { name: string; size: number; disc: string; stroke: string };

const Mark = ({ name, size, disc, stroke }: MarkProps) => (
  <Svg width={size} height={size} viewBox="0 0 20 20" role="img" aria-label={name}>
    <Path fill={disc} d="M10 0a10 10 0 1 1 0 20a10 10 0 0 1 0-20z" />
    <Path fill="none" stroke={BLACK} strokeWidth={2} strokeLinecap="round" strokeLinejoin="round" d={stroke} />
  </Svg>
);

type Props = { result: string | undefined; variant: BetSelectionVariant };

/** The icon for a leg's result, on the line that connects the legs of a bet. */
export function BetSelectionIcon({ result, variant }: Props) {
  const { iconSize, voidedMarkSize } = betSelectionItemStyle[variant];
  if (result === "WON" || result === "LOST") {
    return <Mark name={t(`bet_status:${result}`)} size={iconSize} {...marks[result]} />;
  }
  // A cashed-out bet voids the legs that had no result yet.
  const isVoid = result === "CANCELLED" || result === "PUSHED" || result === "CASHEDOUT";
  return (
    <Box
      width={iconSize}
      height={iconSize}
      borderRadius="r10"
      borderWidth={isVoid ? 0 : 2}
      borderColor="gray5"
      backgroundColor={isVoid ? "gray3" : "gray8"}
      alignItems="center"
      justifyContent="center"
    >
      {isVoid ? <VoidedMark width={voidedMarkSize} height={voidedMarkSize} fill={BLACK} /> : null}
    </Box>
  );
}
