import type { ReactNode } from "react";
import { View } from "react-native";
import { ChevronRightIcon } from "../../../design/icons/ChevronRightIcon";
import { Box } from "../../../design/primitives/Box";
import { Text } from "../../../design/primitives/Text";
import { Touchable } from "../../../design/primitives/Touchable";
import type { ProductEvent } from "../../../foundation/analytics/events";
import KivoAnalytics from "../../../foundation/analytics/KivoAnalytics";
import { paymentMethodStyles } from "../paymentMethodStyles";

type Props = {
  icon: ReactNode;
  title: string;
  description: string;
  tag?: ReactNode;
  onPress: () => void;
  analyticsEvent?: ProductEvent;
};

/** Leads to a deposit with something that the user hasn't paid with before. */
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
