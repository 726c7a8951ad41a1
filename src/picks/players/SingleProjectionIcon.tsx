import { type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { Box, type BoxProps } from "../../design/primitives/Box";
import { Spoken } from "../../design/primitives/Spoken";
import { type ColorName, designSystem, withOpacity } from "../../design/tokens/designSystem";
import { ProjectionType } from "../../foundation/graphql/enumerations";
import {
  checkIfBoostedProjection,
  checkIfEdgeProjection,
  checkIfRegularProjection,
  getColorByProjType,
} from "../../sports/fantasy/projectionTypes";
import type { Projection } from "../events/events";
import { getLineKindLabel } from "../slip/pickLabels";
import { getIconByProjType } from "./getIconByProjType";

type MaybeType = ProjectionType | null | undefined;

const filledLevels: Partial<Record<ProjectionType, number>> = {
  [ProjectionType.MiniBoosted]: 1,
  [ProjectionType.Edge_1]: 1,
  [ProjectionType.Boosted]: 2,
  [ProjectionType.Edge_2]: 2,
  [ProjectionType.SuperBoosted]: 3,
};

/** How strong a boost or an edge is, from 1 to 3. */
const getFilledLevelsForProjection = (type: MaybeType) => (type && filledLevels[type]) ?? 0;

function getIconColorOnBadge(type: MaybeType, increase: boolean): ColorName {
  if (checkIfBoostedProjection(type)) return "boostedRocket";
  if (checkIfEdgeProjection(type)) return "edgeLockshield";
  if (type === ProjectionType.Special) return increase ? "pink1100" : "teal1200";
  return type === ProjectionType.FreePick ? "teal1200" : "gray8";
}

type Props = {
  selectedProjection: Partial<Pick<Projection, "type" | "nonRegularPercentage">>;
  style?: StyleProp<ViewStyle>;
  marginRight?: BoxProps["marginRight"];
  showLevels?: boolean;
  isVoided?: boolean;
};

/** The badge of a projection that is no regular one, with the strength of a boost or an edge beside it. */
export function SingleProjectionIcon({
  selectedProjection: { type, nonRegularPercentage },
  style,
  marginRight = "s4",
  showLevels = true,
  isVoided = false,
}: Props) {
  if (checkIfRegularProjection(type)) return null;
  const specialIncrease = (nonRegularPercentage ?? 0) > 0;
  const badge = designSystem.colors[isVoided ? "gray4" : getColorByProjType(type, specialIncrease)];
  const color = designSystem.colors[isVoided ? "gray8" : getIconColorOnBadge(type, specialIncrease)];
  const levels = getFilledLevelsForProjection(type);
  return (
    <Box flexDirection="row" alignItems="center">
      <Spoken>{getLineKindLabel({ type, nonRegularPercentage })}</Spoken>
      <Box marginRight={marginRight} style={[styles.badge, { backgroundColor: badge }, style]}>
        {getIconByProjType({ type, specialIncrease, color, width: 16, height: 16 })}
      </Box>
      {showLevels && levels > 0 ? (
        <Box marginRight={marginRight} style={styles.levels}>
          {[3, 2, 1].map((level) => (
            <View
              key={level}
              style={[styles.level, { backgroundColor: level <= levels ? badge : withOpacity(badge, 0.2) }]}
            />
          ))}
        </Box>
      ) : null}
    </Box>
  );
}

const styles = StyleSheet.create({
  badge: { padding: 2, borderRadius: 6 },
  levels: { gap: 2 },
  level: { width: 6, height: 3, borderRadius: 1 },
});
