import { StyleSheet } from "react-native";
import { designSystem } from "../../design/tokens/designSystem";

const { gray5, gray6 } = designSystem.colors;

/** What rows of payment methods have in common. */
export const paymentMethodStyles = StyleSheet.create({
  listItem: { flexDirection: "row", alignItems: "center", paddingLeft: 16, paddingRight: 8, paddingVertical: 16 },
  lineItemBorder: { borderBottomWidth: 1, borderBottomColor: gray5 },
  imageContainer: { width: 48, height: 36, marginRight: 16, alignItems: "center", justifyContent: "center" },
  image: { width: "100%", height: "100%" },
  icon: {
    width: 48,
    height: 36,
    borderWidth: 1,
    borderColor: gray6,
    borderRadius: 8,
    alignItems: "center",
    justifyContent: "center",
  },
  footerContainer: { flexDirection: "row", alignItems: "center", height: 40 },
});
