import { StyleSheet } from "react-native";
import { Box, Row } from "../../design/primitives/Box";
import { designSystem } from "../../design/tokens/designSystem";
import type { ThemeColor } from "../../design/tokens/theme";
import { getIconByProjType } from "../players/typeIcons";

type Props = {
  /** The number of picks. */
  progress: number;
  maxNumberOfPicks: number;
  multiplierBackgroundColor?: ThemeColor;
  hasCustomPicks: boolean;
  /** Shows a badge at the start if the lineup has boosted picks. */
  showCustomPicksIcon?: boolean;
};

const DOT_SIZE = 4;
const DOT_MARGIN = 3;
const DOT_WIDTH_WITH_MARGINS = DOT_SIZE + 2 * DOT_MARGIN;

/** Returns how far the last pick's dot is from the first to the last dot, from 0 to 1. */
const getFilledFraction = (progress: number, maxNumberOfPicks: number) =>
  maxNumberOfPicks < 2 ? 1 : Math.min((progress - 1) / (maxNumberOfPicks - 1), 1);

/** The track's filled part, which ends just after the last pick's dot. */
function Fill({ fraction, color }: { fraction: number; color: ThemeColor }) {
  return (
    <Row style={StyleSheet.absoluteFill}>
      <Box backgroundColor={color} borderRadius="r8" flexBasis={DOT_WIDTH_WITH_MARGINS} flexGrow={fraction} />
      <Box flexGrow={1 - fraction} />
    </Row>
  );
}

const Dot = ({ isFilled, isFaded }: { isFilled: boolean; isFaded: boolean }) => (
  <Box
    width={DOT_SIZE}
    height={DOT_SIZE}
    borderRadius="r2"
    backgroundColor={isFilled ? "gray8" : "gray5"}
    opacity={isFaded ? 0.2 : 1}
    style={styles.dot}
  />
);

const BoostedBadge = () => (
  <Box backgroundColor="boosted" borderColor="gray8" style={styles.badge}>
    {getIconByProjType({ type: "BOOSTED", color: designSystem.colors.boostedRocket, width: 12, height: 12 })}
  </Box>
);

/** A track with a dot for every allowed pick, filled up to the current number of picks. */
export const MultiplierProgressBar = ({
  progress,
  maxNumberOfPicks,
  multiplierBackgroundColor = "gray1",
  hasCustomPicks,
  showCustomPicksIcon = false,
}: Props) => (
  <Row
    height={8}
    alignItems="center"
    justifyContent="space-between"
    borderRadius="r8"
    backgroundColor="gray6"
    marginBottom="s8"
    aria-hidden
  >
    {progress > 0 ? (
      <Fill fraction={getFilledFraction(progress, maxNumberOfPicks)} color={multiplierBackgroundColor} />
    ) : null}
    {Array.from({ length: maxNumberOfPicks }, (_, index) =>
      index === 0 && hasCustomPicks && showCustomPicksIcon ? (
        <BoostedBadge key="badge" />
      ) : (
        // The dots before the last pick's are faded.
        // biome-ignore lint/suspicious/noArrayIndexKey: dots have no other identity
        <Dot key={index} isFilled={index < progress} isFaded={index < progress - 1} />
      ),
    )}
  </Row>
);

const styles = StyleSheet.create({
  dot: { marginHorizontal: DOT_MARGIN },
  badge: {
    width: 20,
    height: 20,
    marginRight: -10,
    alignItems: "center",
    justifyContent: "center",
    borderRadius: 10,
    borderWidth: 2,
  },
});
