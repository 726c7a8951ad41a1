import type { ReactElement } from "react";
import { type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { Box, type BoxProps, Row } from "../../design/primitives/Box";
import { ScreenReaderText } from "../../design/primitives/Text";
import { type ColorName, designSystem, withOpacity } from "../../design/tokens/designSystem";
import { isAndroid } from "../../device/platform/platform";
import { ProjectionType } from "../../foundation/graphql/enumerations";
import {
  checkIfBoostedProjection,
  checkIfEdgeProjection,
  checkIfRegularProjection,
  getColorByProjType,
  getNonRegularProjections,
} from "../../sports/fantasy/projectionTypes";
import type { Projection } from "../events/events";
import { getLineTypeLabel } from "../slip/pickLabels";
import {
  AnchorIcon,
  BoostedIcon,
  EdgeIcon,
  getIconByProjType,
  SpecialDiscountIcon,
  SpecialIncreaseIcon,
} from "./typeIcons";

type MaybeType = ProjectionType | null | undefined;

const levelsByType: Partial<Record<ProjectionType, number>> = {
  [ProjectionType.MiniBoosted]: 1,
  [ProjectionType.Edge_1]: 1,
  [ProjectionType.Boosted]: 2,
  [ProjectionType.Edge_2]: 2,
  [ProjectionType.SuperBoosted]: 3,
};

/** Returns the strength of a boost or an edge, from 1 to 3. */
const getFilledLevelsForProjection = (type: MaybeType) => (type && levelsByType[type]) ?? 0;

/** `isIncreased`: whether a special projection's value was raised instead of lowered. */
function getIconColorOnBadge(type: MaybeType, isIncreased: boolean): ColorName {
  if (checkIfBoostedProjection(type)) return "boostedRocket";
  if (checkIfEdgeProjection(type)) return "edgeLockshield";
  if (type === ProjectionType.Special) return isIncreased ? "pink1100" : "teal1200";
  return type === ProjectionType.FreePick ? "teal1200" : "gray8";
}

type Props = {
  selectedProjection: Partial<Pick<Projection, "type" | "nonRegularPercentage">>;
  style?: StyleProp<ViewStyle>;
  marginRight?: BoxProps["marginRight"];
  showLevels?: boolean;
  isVoided?: boolean;
};

/** The badge of a non-regular projection, with the strength of a boost or an edge beside it. */
export function SingleProjectionIcon({
  selectedProjection: { type, nonRegularPercentage },
  style,
  marginRight = "s4",
  showLevels = true,
  isVoided = false,
}: Props) {
  if (checkIfRegularProjection(type)) return null;
  const specialIncrease = (nonRegularPercentage ?? 0) > 0;
  const badgeColor = designSystem.colors[isVoided ? "gray4" : getColorByProjType(type, specialIncrease)];
  const iconColor = designSystem.colors[isVoided ? "gray8" : getIconColorOnBadge(type, specialIncrease)];
  const filledLevels = getFilledLevelsForProjection(type);
  return (
    <Box flexDirection="row" alignItems="center">
      <ScreenReaderText>{getLineTypeLabel({ type, nonRegularPercentage })}</ScreenReaderText>
      <Box marginRight={marginRight} style={[styles.badge, { backgroundColor: badgeColor }, style]}>
        {getIconByProjType({ type, specialIncrease, color: iconColor, width: 16, height: 16 })}
      </Box>
      {showLevels && filledLevels > 0 ? (
        <Box marginRight={marginRight} style={styles.levels}>
          {[3, 2, 1].map((level) => (
            <View
              key={level}
              style={[
                styles.level,
                { backgroundColor: level <= filledLevels ? badgeColor : withOpacity(badgeColor, 0.2) },
              ]}
            />
          ))}
        </Box>
      ) : null}
    </Box>
  );
}

const { colors } = designSystem;

type Badge = {
  /** The badge is shown if the player has such projections. */
  flag: keyof ReturnType<typeof getNonRegularProjections>;
  /** Only screen readers use it. */
  name: string;
  color: ColorName;
  icon: ReactElement;
  zIndex?: number;
  elevation?: number;
};

const badges: Badge[] = [
  {
    flag: "hasSpecialDecreasedProjections",
    name: "discounted",
    color: "special",
    icon: <SpecialDiscountIcon width={16} height={16} />,
    zIndex: 4,
    elevation: 3,
  },
  {
    flag: "hasSpecialIncreasedProjections",
    name: "increased",
    color: "surge",
    icon: <SpecialIncreaseIcon />,
    zIndex: 3,
    elevation: 2,
  },
  {
    flag: "hasBoostedProjections",
    name: "boosted",
    color: "boosted",
    icon: <BoostedIcon color={colors.boostedRocket} />,
    zIndex: 2,
  },
  {
    flag: "hasEdgeProjections",
    name: "edge",
    color: "edgeBlue",
    icon: <EdgeIcon color={colors.edgeLockshield} />,
    zIndex: 1,
  },
  { flag: "hasAnchorProjections", name: "anchor", color: "white", icon: <AnchorIcon /> },
];

/** Overlapping badges, one for each kind of non-regular projection that a player has. */
export function GroupProjectionsIcons({ projections }: { projections: readonly Projection[] | null | undefined }) {
  const flags = getNonRegularProjections(projections);
  const shownBadges = badges.filter(({ flag }) => flags[flag]);
  if (!shownBadges.length) return null;
  return (
    <Row marginRight="s4">
      <ScreenReaderText>{shownBadges.map(({ name }) => name).join(", ")}</ScreenReaderText>
      {shownBadges.map(({ flag, color, icon, zIndex, elevation }, index) => (
        <View
          key={flag}
          style={[
            styles.badge,
            { backgroundColor: colors[color], zIndex, elevation: isAndroid ? elevation : undefined },
            index > 0 && styles.overlapping,
            index < shownBadges.length - 1 && styles.separated,
          ]}
        >
          {icon}
        </View>
      ))}
    </Row>
  );
}

const styles = StyleSheet.create({
  badge: { padding: 2, borderRadius: 6 },
  overlapping: { marginLeft: -4 },
  separated: { borderRightWidth: 2, borderColor: "black" },
  levels: { gap: 2 },
  level: { width: 6, height: 3, borderRadius: 1 },
});
