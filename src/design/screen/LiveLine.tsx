import { StyleSheet, View } from "react-native";
import { SlideBackAndForth } from "../motion/motion";
import { designSystem } from "../tokens/designSystem";

/** Moves back and forth under a live game. */
export const LiveLine = () => (
  <View style={styles.track}>
    <SlideBackAndForth style={styles.line} />
  </View>
);

const styles = StyleSheet.create({
  track: { width: "100%", overflow: "hidden" },
  line: { height: 2, backgroundColor: designSystem.colors.red2 },
});
