import { RadioItem } from "../../design/inputs/RadioItem";
import { Box } from "../../design/primitives/Box";
import { Text } from "../../design/primitives/Text";
import { Touchable } from "../../design/primitives/Touchable";
import { toTitleCase } from "../../foundation/formatting/toTitleCase";
import { ExpiredCardTag } from "./ExpiredCardTag";
import { PaymentLogo } from "./PaymentLogo";
import { paymentMethodStyles } from "./paymentMethodStyles";

type Props = {
  onPress: () => void;
  /** Logos, best first. */
  source?: string[];
  mainText?: string;
  subText?: string;
  isSelected?: boolean;
  isExpired?: boolean;
};

/** One payment method among those to choose from. */
export const PaymentMethodContent = ({
  onPress,
  source,
  mainText = "",
  subText,
  isSelected = false,
  isExpired = false,
}: Props) => (
  <Touchable
    role="radio"
    aria-checked={isSelected}
    onPress={onPress}
    style={[paymentMethodStyles.listItem, paymentMethodStyles.lineItemBorder]}
  >
    <PaymentLogo source={source} />
    <Box flex={1}>
      <Text variant="bodyMedium">{toTitleCase(mainText)}</Text>
      <Text variant="bodySmall" color="gray2" numberOfLines={1}>
        {subText}
      </Text>
    </Box>
    {isExpired ? (
      <Box marginLeft="s16">
        <ExpiredCardTag />
      </Box>
    ) : null}
    <Box width={40} height={40} alignItems="center" justifyContent="center">
      <RadioItem selected={isSelected} />
    </Box>
  </Touchable>
);
