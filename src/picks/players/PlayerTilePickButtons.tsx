import { useMemo } from "react";
import { Animated, type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { Text } from "../../design/primitives/Text";
import { common } from "../../design/tokens/common";
import { designSystem } from "../../design/tokens/designSystem";
import { PICK_TYPE_LABEL_SIMPLE } from "../../foundation/config/appConstants";
import { Outcome } from "../../foundation/graphql/enumerations";
import { useTranslation } from "../../foundation/texts/texts";
import type { Projection } from "../events/events";
import { getPickButtonLabel } from "../slip/pickLabels";
import { PickButton } from "./PickButton";
import type { PickButtonProps } from "./pickHandlers";
import { SwapIcon } from "./pickIcons";
import {
  GAP_WIDTH,
  layOutTileButtons,
  type TileButtonAnimation,
  useTileButtonAnimation,
} from "./tile/tileButtonLayout";

type AnimatedStyle = Animated.WithAnimatedValue<StyleProp<ViewStyle>>;

type AnimatedButtonProps = {
  outcome: Outcome;
  isSelected: boolean;
  isSwapButton: boolean;
  buttonStyle: AnimatedStyle;
  textStyle: AnimatedStyle;
  customStyle?: AnimatedStyle;
  onPress: () => void;
} & Pick<PickButtonProps, "playerProjection" | "testID">;

function AnimatedButton({
  outcome,
  isSelected,
  isSwapButton,
  buttonStyle,
  textStyle,
  customStyle,
  onPress,
  playerProjection,
  testID,
}: AnimatedButtonProps) {
  const { t } = useTranslation("common");
  return (
    <Animated.View style={[styles.slot, buttonStyle, customStyle]}>
      <PickButton
        playerProjection={playerProjection}
        size="s"
        active={isSwapButton ? undefined : isSelected}
        aria-label={isSwapButton ? t("next") : getPickButtonLabel(outcome, playerProjection)}
        onPress={onPress}
        testID={testID}
        style={[styles.button, { backgroundColor: designSystem.colors[isSelected ? "white" : "gray6"] }]}
        label={
          isSwapButton ? (
            <SwapIcon />
          ) : (
            <Animated.View style={textStyle}>
              <Text variant="buttonLabel" color={isSelected ? "gray8" : "white"} numberOfLines={1}>
                {PICK_TYPE_LABEL_SIMPLE[outcome]}
              </Text>
            </Animated.View>
          )
        }
      />
    </Animated.View>
  );
}

/** A statistic's projections with the same value, which the user can swap between. */
export type ValueGroup = { value: number; projections: Projection[] };

type Props = PickButtonProps & {
  selectedProjectionsByValue?: ValueGroup;
  /** Shows the next projection with the same value. */
  swapProjection?: () => void;
  containerWidth?: number;
};

/** Below this width, in percent, a button that disappears takes the gap with it. */
const CLOSING_BUTTON_WIDTH = 25;

/** More and Less for a player's tile. If only one can be picked, a swap button may replace the other. */
export function PlayerTilePickButtons({
  onSelection,
  onRemove,
  allowedOutcomes,
  selection,
  playerProjection,
  testID,
  swapProjection,
  selectedProjectionsByValue,
  containerWidth,
}: Props) {
  const slots = layOutTileButtons(allowedOutcomes, selectedProjectionsByValue?.projections.length ?? 0, containerWidth);
  const moreAnimation = useTileButtonAnimation(slots.MORE.width);
  const lessAnimation = useTileButtonAnimation(slots.LESS.width);
  // The gap closes when one of the buttons disappears.
  const gapStyle = useMemo(() => {
    const growWithButton = ({ buttonWidth }: TileButtonAnimation, maximum: number) =>
      buttonWidth.interpolate({
        inputRange: [0, CLOSING_BUTTON_WIDTH],
        outputRange: [0, maximum],
        extrapolate: "clamp",
      });
    const shareOfGap = growWithButton(moreAnimation, 1);
    const gapWidth = growWithButton(lessAnimation, GAP_WIDTH);
    return { width: Animated.multiply(shareOfGap, gapWidth) };
  }, [moreAnimation, lessAnimation]);

  const renderButton = (outcome: Outcome, animation: TileButtonAnimation, customStyle?: ViewStyle) => {
    const { width, isSwapButton } = slots[outcome];
    // An empty slot stays mounted, so that a button can animate out of it.
    if (!width) return <Animated.View style={[animation.buttonStyle, customStyle]} />;
    const isSelected = !isSwapButton && selection === outcome;
    return (
      <AnimatedButton
        outcome={outcome}
        isSelected={isSelected}
        isSwapButton={isSwapButton}
        buttonStyle={animation.buttonStyle}
        textStyle={animation.textStyle}
        customStyle={customStyle}
        onPress={() => {
          if (isSwapButton) swapProjection?.();
          else if (isSelected) onRemove();
          else onSelection(outcome);
        }}
        playerProjection={playerProjection}
        testID={testID}
      />
    );
  };
  return (
    <View style={common.row}>
      {renderButton(Outcome.More, moreAnimation, styles.filling)}
      <Animated.View style={gapStyle} />
      {renderButton(Outcome.Less, lessAnimation)}
    </View>
  );
}

const styles = StyleSheet.create({
  slot: { height: 36, overflow: "hidden", borderRadius: 10 },
  button: { width: "100%", height: 36, paddingHorizontal: 0, paddingVertical: 0 },
  /** Takes the width that the other slot and the gap leave. */
  filling: { width: "auto", flex: 1 },
});
