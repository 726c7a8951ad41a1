import { useEffect } from "react";
import { StyleSheet } from "react-native";
import { Tooltip } from "../../design/disclosure/Tooltip";
import { Box, Row } from "../../design/primitives/Box";
import { Button } from "../../design/primitives/Button";
import { Text } from "../../design/primitives/Text";
import { useShowOneTime } from "../../sports/gameTracker/GameTrackerButton";

const sentence = "It's a tooltip.";
const text = `${sentence} ${sentence} ${sentence}${sentence} ${sentence} ${sentence}`;

export const TestTooltip = () => (
  <Row justifyContent="space-between" paddingVertical="s16" zIndex={1}>
    <Text>Test Tooltip</Text>
    <Tooltip aria-label="Click Me" tooltipText={text}>
      <Text>Click Me</Text>
    </Tooltip>
  </Row>
);

const label = "One Time Show Button";

/** Shows until it is pressed or left, and then never again on this device. */
export function OneTimeTooltipButton() {
  const { show, handleInteraction } = useShowOneTime("SBK_DEVScreen_GameTrackerTooltip");
  useEffect(() => () => void handleInteraction(), [handleInteraction]);
  if (!show) return null;
  const markAsSeen = () => void handleInteraction();
  return (
    <Box marginTop="s12">
      <Tooltip
        aria-label={label}
        initialState="visible"
        tooltipText="This is a one time show tooltip. After you close it or go away from this screen it won't be seen again."
        tooltipContentPosition={{ right: 30, top: 32 }}
        tooltipContentStyles={styles.bubble}
        performSideEffectOnClose={markAsSeen}
      >
        <Button role="none" accessible={false} focusable={false} label={label} onPress={markAsSeen} />
      </Tooltip>
    </Box>
  );
}

const styles = StyleSheet.create({ bubble: { width: 250 } });
