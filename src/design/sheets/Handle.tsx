import { StyleSheet, View } from "react-native";
import { designSystem } from "../tokens/designSystem";

const { colors } = designSystem;

export const MODAL_HANDLE_HEIGHT = 24;

/** The bar that shows that a sheet can be dragged. */
export const ModalPullDownIndicator = ({ color = colors.gray3 }: { color?: string }) => (
  <View style={[styles.indicator, { backgroundColor: color }]} />
);

/** The top of a sheet that can be dragged away. */
export const Handle = () => (
  <View style={styles.strip}>
    <ModalPullDownIndicator color={colors.gray4} />
  </View>
);

/** The top of a sheet that only its own controls close. */
export const EmptyHandle = () => <View style={styles.strip} />;

const styles = StyleSheet.create({
  strip: {
    height: MODAL_HANDLE_HEIGHT,
    paddingTop: 12,
    paddingBottom: 8,
    borderTopLeftRadius: 16,
    borderTopRightRadius: 16,
    borderCurve: "continuous",
    backgroundColor: colors.gray6,
  },
  indicator: { width: 40, height: 4, borderRadius: 3, alignSelf: "center" },
});
