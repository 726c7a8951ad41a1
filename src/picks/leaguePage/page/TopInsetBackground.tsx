import { StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { designSystem } from "../../../design/tokens/designSystem";

/** Hides what scrolls under the phone's status bar. */
export const TopInsetBackground = () => {
  const { top: height } = useSafeAreaInsets();
  return <View style={[styles.strip, { height }]} />;
};

const styles = StyleSheet.create({
  strip: {
    position: "absolute",
    top: 0,
    width: "100%",
    zIndex: designSystem.zIndex.zIndex2,
    backgroundColor: designSystem.colors.gray8,
  },
});
