import type { ReactElement, ReactNode } from "react";
import type { LayoutChangeEvent } from "react-native";
import { StyleSheet } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { Box } from "../../design/primitives/Box";
import { Button } from "../../design/primitives/Button";
import { Text } from "../../design/primitives/Text";
import { Touchable } from "../../design/primitives/Touchable";
import { BottomBar } from "../../design/screen/BottomBar";
import { MaxWidthWrapper } from "../../design/screen/MaxWidthWrapper";
import { designSystem, SEPARATOR_HEIGHT } from "../../design/tokens/designSystem";
import { useAsyncAction } from "../../foundation/effects/requests";

type Props = {
  buttonLabel: string | ReactElement;
  handlePress: () => void;
  /** Shows a spinner. The button can still be pressed. */
  loading?: boolean;
  disabled?: boolean;
  /** The button can't do what its label says, but a press explains why. */
  explainsOnPress?: boolean;
  /** A link above the button. `secondaryButton` replaces it. */
  secondaryLabel?: string;
  handleSecondaryPress?: () => Promise<unknown>;
  secondaryButton?: ReactNode;
  onLayout?: (event: LayoutChangeEvent) => void;
  testID?: string;
};

const ready = { hierarchy: "primary" } as const;
const blocked = { hierarchy: "secondary", variant: "light" } as const;

/** The bar with a screen's main button. It covers the lower edge of the content. */
export function ActionTray({
  buttonLabel,
  handlePress,
  loading = false,
  disabled = false,
  explainsOnPress = false,
  secondaryLabel,
  handleSecondaryPress,
  secondaryButton,
  onLayout,
  testID = "actionTrayButton",
}: Props) {
  const { bottom } = useSafeAreaInsets();
  const { isRunning: isBusy, run: pressSecondary } = useAsyncAction(async () => {
    await handleSecondaryPress?.();
  });
  return (
    <BottomBar
      onLayout={onLayout}
      style={[styles.tray, !secondaryButton && styles.separated, { paddingBottom: bottom + 16 }]}
    >
      <MaxWidthWrapper isNarrow>
        <Box paddingHorizontal="s16" gap="s8">
          {secondaryButton ??
            (secondaryLabel ? (
              <Touchable role="button" disabled={isBusy} onPress={pressSecondary}>
                <Text variant="bodySmall" color="gray2" textAlign="center" textDecorationLine="underline">
                  {secondaryLabel}
                </Text>
              </Touchable>
            ) : null)}
          <Button
            {...(explainsOnPress ? blocked : ready)}
            size="l"
            label={buttonLabel}
            loading={loading || isBusy}
            disabled={disabled}
            disableContainerStyle={styles.disabled}
            disableTextStyle={styles.disabledText}
            onPress={handlePress}
            testID={testID}
          />
        </Box>
      </MaxWidthWrapper>
    </BottomBar>
  );
}

const styles = StyleSheet.create({
  tray: {
    position: "absolute",
    bottom: 0,
    left: 0,
    right: 0,
    zIndex: designSystem.zIndex.zIndex2,
    paddingTop: 7,
    backgroundColor: designSystem.colors.gray6,
  },
  // The default is the tray's own colour.
  disabled: { backgroundColor: designSystem.colors.gray5 },
  disabledText: { color: designSystem.colors.gray3 },
  separated: { borderTopWidth: SEPARATOR_HEIGHT, borderTopColor: designSystem.colors.divider },
});
