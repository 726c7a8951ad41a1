import { StyleSheet, View } from "react-native";
import { designSystem } from "../tokens/designSystem";
import { Swinging } from "./motion/motion";

/** Moves to and fro under what is being played. */
export const LiveLine = () => (
  <View style={styles.track}>
    <Swinging style={styles.line} />
  </View>
);

const styles = StyleSheet.create({
  track: { width: "100%", overflow: "hidden" },
  line: { height: 2, backgroundColor: designSystem.colors.red2 },
});
