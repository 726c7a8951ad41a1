import { Drawing } from "../../../design/icons/Drawing";
import { VoidedMark } from "../../../design/icons/voidedIcons";
import { Box } from "../../../design/primitives/Box";
import { Path } from "../../../design/svg/svg";
import { designSystem } from "../../../design/tokens/designSystem";
import { t } from "../../../foundation/texts/texts";
import { type BetSelectionVariant, betSelectionItemStyle } from "./betSelectionItemStyle";

const BLACK = "#000000";

const marks = {
  WON: { disc: designSystem.colors.green, stroke: "M5.5 10.5l3 3 6-6.5" },
  LOST: { disc: "#FA052E", stroke: "M6 6l8 8M14 6l-8 8" },
};

type MarkProps = { name: string; size: number; disc: string; stroke: string };

const Mark = ({ name, size, disc, stroke }: MarkProps) => (
  <Drawing width={size} height={size} viewBox="0 0 20 20" role="img" aria-label={name}>
    <Path fill={disc} d="M10 0a10 10 0 1 1 0 20a10 10 0 0 1 0-20z" />
    <Path fill="none" stroke={BLACK} strokeWidth={2} strokeLinecap="round" strokeLinejoin="round" d={stroke} />
  </Drawing>
);

type Props = { result: string | undefined; variant: BetSelectionVariant };

/** How a leg stands, on the line that joins the legs of a bet. */
export function BetSelectionIcon({ result, variant }: Props) {
  const { iconSize, strikedDotSize } = betSelectionItemStyle[variant];
  if (result === "WON" || result === "LOST") {
    return <Mark name={t(`bet_status:${result}`)} size={iconSize} {...marks[result]} />;
  }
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
      {isVoid ? <VoidedMark width={strikedDotSize} height={strikedDotSize} fill={BLACK} /> : null}
    </Box>
  );
}
