import { StyleSheet } from "react-native";
import { Svg, Text } from "../../../design/svg/svg";
import { designSystem } from "../../../design/tokens/designSystem";
import { useOswald } from "../../../design/tokens/useOswald";

const { gray3, gray8 } = designSystem.colors;

export type Rank = { isFirst: boolean; hasTwoDigits: boolean; position: number };

export const rankAt = (index: number): Rank => ({ isFirst: index === 0, hasTwoDigits: index > 8, position: index + 1 });

/** A player's rank, in outlines over the left edge of his picture. */
export const PopularPlayerNumber = ({ isFirst, hasTwoDigits, position }: Rank) => (
  <Svg width="100%" height="100%" style={styles.overlay} aria-hidden>
    <Text
      x={hasTwoDigits ? 14 : isFirst ? 9 : 7}
      y={56}
      textAnchor="middle"
      fontFamily={useOswald()}
      fontSize={48}
      fontWeight={600}
      letterSpacing={-1.2}
      fill={gray8}
      stroke={gray3}
      strokeWidth={1}
    >
      {position}
    </Text>
  </Svg>
);

const styles = StyleSheet.create({ overlay: { ...StyleSheet.absoluteFill, pointerEvents: "none" } });
