import { memo } from "react";
import type { StyleProp, ViewStyle } from "react-native";
import { Row } from "../../design/primitives/Box";
import { Text } from "../../design/primitives/Text";
import { designSystem } from "../../design/tokens/designSystem";
import { PICK_TYPE_LABEL_SIMPLE } from "../../foundation/config/appConstants";
import { getColorByProjType } from "../../sports/fantasy/projectionTypes";
import { getPickButtonLabel } from "../slip/pickLabels";
import { PickButton } from "./PickButton";
import type { PickButtonProps } from "./pickHandlers";
import { PickArrowIcon } from "./pickIcons";

type Props = PickButtonProps & {
  disabled?: boolean;
  insideModal?: boolean;
  style?: StyleProp<ViewStyle>;
};

/** More and Less as wide buttons with labels, for the player's card. */
export const PickButtonsSection = memo(function PickButtonsSection({
  onSelection,
  onRemove,
  playerProjection,
  allowedOutcomes,
  disabled,
  insideModal,
  selection,
  style,
  testID,
}: Props) {
  const { type, nonRegularPercentage } = playerProjection.projection;
  const isLineRaised = (nonRegularPercentage ?? 0) > 0;
  const typeColor = getColorByProjType(type, isLineRaised);
  return (
    <Row columnGap="s8" style={style}>
      {allowedOutcomes?.map(({ outcome }) => {
        const isSelected = selection === outcome;
        const color = isSelected ? "gray8" : typeColor;
        const backgroundColor = isSelected ? typeColor : insideModal ? "gray5" : "gray6";
        const label = PICK_TYPE_LABEL_SIMPLE[outcome];
        return (
          <PickButton
            key={outcome}
            playerProjection={playerProjection}
            shape="pill"
            flex
            active={isSelected}
            disabled={disabled}
            aria-label={getPickButtonLabel(outcome, playerProjection)}
            analyticsTag={label}
            testID={`${label}-${testID}`}
            onPress={() => (isSelected ? onRemove() : onSelection(outcome))}
            style={{ backgroundColor: designSystem.colors[backgroundColor] }}
            label={
              <Row alignItems="center" columnGap="s4">
                <PickArrowIcon outcome={outcome} color={designSystem.colors[color]} />
                <Text variant="buttonLabel" color={color}>
                  {label}
                </Text>
              </Row>
            }
          />
        );
      })}
    </Row>
  );
});
