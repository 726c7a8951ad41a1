import { AlertCircleIcon } from "../../design/icons/warningIcons";
import { Box, Row } from "../../design/primitives/Box";
import { RadioItem } from "../../design/primitives/RadioItem";
import { Text } from "../../design/primitives/Text";
import { Touchable } from "../../design/primitives/Touchable";
import { designSystem, withOpacity } from "../../design/tokens/designSystem";
import { toTitleCase } from "../../foundation/formatting/formatting";
import { useTranslation } from "../../foundation/texts/texts";
import { paymentMethodStyles } from "./AddPaymentMethod";
import { PaymentLogo } from "./PaymentLogo";

const { red } = designSystem.colors;

export function ExpiredCardTag() {
  const { t } = useTranslation("common");
  return (
    <Row
      alignItems="center"
      gap="s4"
      paddingHorizontal="s6"
      paddingVertical="s4"
      borderRadius="r4"
      style={{ backgroundColor: withOpacity(red, 0.16) }}
    >
      <AlertCircleIcon color={red} />
      <Text color="red" fontSize={13}>
        {t("expired")}
      </Text>
    </Row>
  );
}

type Props = {
  onPress: () => void;
  /** URLs of logos, the best first. */
  source?: string[];
  mainText?: string;
  subText?: string;
  isSelected?: boolean;
  isExpired?: boolean;
};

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
