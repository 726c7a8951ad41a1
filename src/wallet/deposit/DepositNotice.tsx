import { ScrollView, StyleSheet } from "react-native";
import { Text } from "../../design/primitives/Text";

/** What the state says to those who would pay for what can't be played now. */
export const DepositNotice = ({ text }: { text: string }) => (
  <ScrollView style={styles.notice}>
    <Text variant="bodyMedium" color="gray2">
      {text}
    </Text>
  </ScrollView>
);

const styles = StyleSheet.create({ notice: { maxHeight: 400 } });
