import { StyleSheet } from "react-native";
import { Box, Row } from "../../design/primitives/Box";
import { designSystem } from "../../design/tokens/designSystem";
import type { ThemeColor } from "../../design/tokens/theme";
import { getIconByProjType } from "../players/typeIcons";

type Props = {
  /** How many picks there are. */
  progress: number;
  maxNumberOfPicks: number;
  multiplierBackgroundColor?: ThemeColor;
  hasCustomPicks: boolean;
  /** Marks a lineup with boosted picks at the first place. */
  showCustomPicksIcon?: boolean;
};

const DOT = 4;
const DOT_MARGIN = 3;
/** The part of the track that belongs to one dot. */
const DOT_PLACE = DOT + 2 * DOT_MARGIN;

/** The part of the way from the first to the last dot that the picks have gone. */
const partOf = (progress: number, maxNumberOfPicks: number) =>
  maxNumberOfPicks < 2 ? 1 : Math.min((progress - 1) / (maxNumberOfPicks - 1), 1);

/** It reaches just past the dot of the last pick. */
function Fill({ part, color }: { part: number; color: ThemeColor }) {
  return (
    <Row style={StyleSheet.absoluteFill}>
      <Box backgroundColor={color} borderRadius="r8" flexBasis={DOT_PLACE} flexGrow={part} />
      <Box flexGrow={1 - part} />
    </Row>
  );
}

/** Dots before the last pick's fade into the fill. */
const Dot = ({ isFilled, isFaded }: { isFilled: boolean; isFaded: boolean }) => (
  <Box
    width={DOT}
    height={DOT}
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

/** A track with a dot for every pick that is allowed, filled as far as there are picks. */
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
    {progress > 0 ? <Fill part={partOf(progress, maxNumberOfPicks)} color={multiplierBackgroundColor} /> : null}
    {Array.from({ length: maxNumberOfPicks }, (_, place) =>
      place === 0 && hasCustomPicks && showCustomPicksIcon ? (
        <BoostedBadge key="badge" />
      ) : (
        // biome-ignore lint/suspicious/noArrayIndexKey: a dot is its place
        <Dot key={place} isFilled={place < progress} isFaded={place < progress - 1} />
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
