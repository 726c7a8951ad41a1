import { memo } from "react";
import type { StyleProp, ViewStyle } from "react-native";
import { Row } from "../../design/primitives/Box";
import { Button } from "../../design/primitives/Button";
import { Text } from "../../design/primitives/Text";
import { designSystem } from "../../design/tokens/designSystem";
import { PICK_TYPE_LABEL_SIMPLE } from "../../foundation/config/appConstants";
import { getColorByProjType } from "../../sports/fantasy/projectionTypes";
import { getPickButtonLabel } from "../slip/pickLabels";
import type { PickButtonProps } from "./pickHandlers";
import { PickArrowIcon } from "./pickIcons";

type Props = PickButtonProps & {
  disabled?: boolean;
  insideModal?: boolean;
  style?: StyleProp<ViewStyle>;
};

export const PickButtonsSection = memo(function PickButtonsSection({
  onSelection,
  onRemove,
  line,
  allowedOutcomes,
  disabled,
  insideModal,
  selection,
  style,
  testID,
}: Props) {
  const typeColor = getColorByProjType(line.projection.type, (line.projection.nonRegularPercentage ?? 0) > 0);
  return (
    <Row columnGap="s8" style={style}>
      {allowedOutcomes?.map(({ outcome }) => {
        const isChosen = selection === outcome;
        const color = isChosen ? "gray8" : typeColor;
        const backgroundColor = isChosen ? typeColor : insideModal ? "gray5" : "gray6";
        const side = PICK_TYPE_LABEL_SIMPLE[outcome];
        return (
          <Button
            key={outcome}
            shape="pill"
            flex
            active={isChosen}
            disabled={disabled}
            aria-label={getPickButtonLabel(outcome, line)}
            analyticsTag={side}
            testID={`${side}-${testID}`}
            onPress={() => (isChosen ? onRemove() : onSelection(outcome))}
            style={{ backgroundColor: designSystem.colors[backgroundColor] }}
            label={
              <Row alignItems="center" columnGap="s4">
                <PickArrowIcon outcome={outcome} color={designSystem.colors[color]} />
                <Text variant="buttonLabel" color={color}>
                  {side}
                </Text>
              </Row>
            }
          />
        );
      })}
    </Row>
  );
});
