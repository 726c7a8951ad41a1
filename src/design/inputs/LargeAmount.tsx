import { useWindowDimensions } from "react-native";
import { Row } from "../primitives/Box";
import { Text } from "../primitives/Text";
import { isSmallScreen, useIsShortWindow } from "../screen/windowSize";
import { common } from "../tokens/common";

/** A digit's width relative to its font size. */
const DIGIT_WIDTH = 0.65;

/** Returns a font size at which a typed amount fits its line and leaves room for the pad in a low window. */
export function useFittingSize(text: string, usual: number) {
  const { width } = useWindowDimensions();
  const largest = useIsShortWindow() ? Math.min(usual, 40) : usual;
  const room = Math.min(width, common.narrow.maxWidth) - 80;
  return { fontSize: Math.min(largest, room / (text.length * DIGIT_WIDTH)), lineHeight: largest * 1.1 };
}

const largest = isSmallScreen ? 52 : 104;

type Props = {
  /** The number with thousands separators. */
  displayValue: string;
  /** The size of the dollar sign. */
  sign?: "large" | "small" | "none";
};

/** The amount being typed. It shrinks to fit its line. */
export function LargeAmount({ displayValue, sign = "large" }: Props) {
  const text = sign === "large" ? `$${displayValue}` : displayValue;
  return (
    <Row aria-live="polite">
      {sign === "small" ? (
        <Text variant="headlineLarge" marginTop="s8">
          $
        </Text>
      ) : null}
      <Text numberOfLines={1} {...useFittingSize(text, largest)} fontWeight="600">
        {text}
      </Text>
    </Row>
  );
}

/** Says why an amount can't be paid. It keeps its height without a message, so that nothing jumps. */
export const ErrorMessagePayment = ({ errorMessage }: { errorMessage: string }) => (
  <Text variant="bodySmall" color="red" textAlign="center" aria-live="polite" testID="paymentErrorMsg">
    {errorMessage || " "}
  </Text>
);
