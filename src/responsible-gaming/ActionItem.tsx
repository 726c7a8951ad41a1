import { StyleSheet } from "react-native";
import { Box, Row } from "../design/primitives/Box";
import { Text } from "../design/primitives/Text";
import { Touchable } from "../design/primitives/Touchable";
import { designSystem } from "../design/tokens/designSystem";

type Props = {
  label: string;
  secondaryLabel?: string;
  buttonLabel: string;
  handlePress: () => void;
  testID?: string;
};

export const ActionItem = ({ label, secondaryLabel, buttonLabel, handlePress, testID }: Props) => (
  <Row alignItems="center" justifyContent="space-between" gap="s16" style={styles.row}>
    <Box flexShrink={1}>
      <Text variant="bodyMedium">{label}</Text>
      {secondaryLabel ? (
        <Text variant="bodySmall" color="gray2" testID="currentLimitAmount">
          {secondaryLabel}
        </Text>
      ) : null}
    </Box>
    <Touchable role="button" aria-label={`${buttonLabel} ${label}`} hitSlop={12} onPress={handlePress} testID={testID}>
      <Text fontSize={15} fontWeight="bold" textDecorationLine="underline">
        {buttonLabel}
      </Text>
    </Touchable>
  </Row>
);

const styles = StyleSheet.create({
  row: { minHeight: 56, borderBottomWidth: 1, borderBottomColor: designSystem.colors.gray5 },
});

export const commonStyles = StyleSheet.create({
  /** The style of a `ScrollableScreen`'s scroll view. */
  scrollView: { paddingTop: 8, paddingBottom: 12 },
});
