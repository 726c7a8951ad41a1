import { StyleSheet } from "react-native";

export const commonStyles = StyleSheet.create({
  /** For the scroll view of a `ScrollableScreen`. */
  scrollView: { paddingTop: 8, paddingBottom: 12 },
});
