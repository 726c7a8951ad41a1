import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { ChevronRightIcon } from "../../design/icons/chevronIcons";
import { Box } from "../../design/primitives/Box";
import { Text } from "../../design/primitives/Text";
import { Touchable } from "../../design/primitives/Touchable";
import { designSystem } from "../../design/tokens/designSystem";
import type { ProductEvent } from "../../foundation/analytics/events";
import KivoAnalytics from "../../foundation/analytics/KivoAnalytics";

const { gray5, gray6 } = designSystem.colors;

/** Shared by several lists of payment methods. */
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

type Props = {
  icon: ReactNode;
  title: string;
  description: string;
  tag?: ReactNode;
  onPress: () => void;
  analyticsEvent?: ProductEvent;
};

/** A row that starts a deposit with a method that isn't saved yet. */
export function AddPaymentMethod({ icon, title, description, tag, onPress, analyticsEvent }: Props) {
  const press = () => {
    if (analyticsEvent) KivoAnalytics.trackProductEvent(analyticsEvent);
    onPress();
  };
  const { listItem, lineItemBorder, imageContainer, icon: frame, footerContainer } = paymentMethodStyles;
  return (
    <Touchable role="button" onPress={press} style={[listItem, lineItemBorder]}>
      <View style={imageContainer}>
        <View style={frame}>{icon}</View>
      </View>
      <Box flex={1}>
        <Text fontSize={15}>{title}</Text>
        <Text fontSize={13} color="gray2">
          {description}
        </Text>
      </Box>
      <View style={footerContainer}>
        {tag}
        <ChevronRightIcon />
      </View>
    </Touchable>
  );
}
