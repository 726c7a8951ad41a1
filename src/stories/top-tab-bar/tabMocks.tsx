/*
 * Holds what the tab bar stories share: a background, a screen, tab names and a header.
 */
import { StyleSheet, View } from "react-native";
import { Box } from "../../design/primitives/Box";
import { Text } from "../../design/primitives/Text";
import { common } from "../../design/tokens/common";
import { designSystem } from "../../design/tokens/designSystem";

/**
 * Exported because the stories' decorators paint the same background around the navigator as the
 * screen has.
 */
export const tabStyles = StyleSheet.create({ background: { backgroundColor: designSystem.colors.gray8 } });

/**
 * Takes no props and looks the same in every tab, so only the bar shows which tab is open.
 */
export const MockScreen = () => (
  <View style={[common.flex, common.justifyCenter, common.alignCenter, tabStyles.background]}>
    <Text>Screen</Text>
  </View>
);

/** "Tab-0", "Tab-1" and so on. */
export const generateTabs = (count: number) => Array.from({ length: count }, (_, index) => `Tab-${index}`);

export const ExampleHeaderComponent = () => (
  <Box width="100%" paddingVertical="s20">
    <Text variant="titleLarge" textTransform="capitalize" textAlign="center">
      Custom Header
    </Text>
  </Box>
);
