import type { ComponentProps } from "react";
import { type StyleProp, StyleSheet, type ViewStyle } from "react-native";
import { Box, Row } from "../../design/primitives/Box";
import { ScreenReaderText } from "../../design/primitives/Text";
import { designSystem } from "../../design/tokens/designSystem";
import { PICK_TYPE_LABEL_SIMPLE } from "../../foundation/config/appConstants";
import type { Outcome } from "../../foundation/graphql/enumerations";
import { getColorByProjType } from "../../sports/fantasy/projectionTypes";
import type { Projection } from "../events/events";
import { SingleProjectionIcon } from "../players/ProjectionBadges";
import { PickArrowIcon } from "../players/pickIcons";

type Props = {
  projection: Projection;
  outcome: Outcome;
  isVoided: boolean;
  showLevels?: ComponentProps<typeof SingleProjectionIcon>["showLevels"];
  singleProjectionStyle?: StyleProp<ViewStyle>;
  arrowStyles?: StyleProp<ViewStyle>;
  containerStyles?: StyleProp<ViewStyle>;
};

/** An arrow up for More or down for Less, after the projection's badge if it has one. */
export function PickProjectionsIcons({
  projection,
  outcome,
  isVoided,
  showLevels = false,
  singleProjectionStyle,
  arrowStyles,
  containerStyles,
}: Props) {
  const isLineRaised = (projection.nonRegularPercentage ?? 0) > 0;
  const color = isVoided ? "gray4" : getColorByProjType(projection.type, isLineRaised);
  return (
    <Row alignItems="center" style={containerStyles}>
      <Box zIndex={1}>
        <SingleProjectionIcon
          selectedProjection={projection}
          isVoided={isVoided}
          showLevels={showLevels}
          marginRight="s0"
          style={[styles.badge, singleProjectionStyle]}
        />
      </Box>
      <Box backgroundColor={color} borderRadius="r6" style={[styles.arrow, arrowStyles]}>
        <ScreenReaderText>{PICK_TYPE_LABEL_SIMPLE[outcome]}</ScreenReaderText>
        <PickArrowIcon color={designSystem.colors.gray8} outcome={outcome} />
      </Box>
    </Row>
  );
}

const styles = StyleSheet.create({
  badge: { borderRightWidth: 1, borderColor: designSystem.colors.gray8 },
  arrow: { width: 20, height: 20, borderWidth: 0.5, alignItems: "center", justifyContent: "center" },
});
