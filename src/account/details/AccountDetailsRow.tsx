import type { ReactNode } from "react";
import { View } from "react-native";
import { Box, Row } from "../../design/primitives/Box";
import { Text } from "../../design/primitives/Text";
import { hiddenFromMonitoring } from "../../device/monitoring/hiddenFromMonitoring";

type Props = {
  label: string;
  /** A text is shown as body text, an element is rendered unchanged. */
  subLabel?: ReactNode;
  renderAction?: () => ReactNode;
};

export const AccountDetailsRow = ({ label, subLabel, renderAction }: Props) => (
  <Row
    alignItems="center"
    justifyContent="space-between"
    gap="s16"
    minHeight={72}
    paddingVertical="s12"
    borderBottomWidth={1}
    borderColor="gray5"
  >
    <Box flexShrink={1}>
      <Text variant="bodySmall" color="gray2">
        {label}
      </Text>
      <View {...hiddenFromMonitoring}>
        {typeof subLabel === "string" ? <Text variant="bodyMedium">{subLabel}</Text> : subLabel}
      </View>
    </Box>
    {renderAction?.()}
  </Row>
);
