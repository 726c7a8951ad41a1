import { StyleSheet } from "react-native";
import { Text, type TextProps } from "./Text";

/** A text for screen readers alone, in place of what only the eye can put together. */
export const Spoken = (props: TextProps) => <Text {...props} style={styles.unseen} />;

const styles = StyleSheet.create({
  unseen: { position: "absolute", width: 1, height: 1, overflow: "hidden" },
});
