import { useWindowDimensions } from "react-native";
import { Row } from "../primitives/Box";
import { Text } from "../primitives/Text";
import { isSmallScreen, useIsShortWindow } from "../screen/windowSize";
import { common } from "../tokens/common";

/** A digit's width relative to its font size. */
const DIGIT_WIDTH = 0.65;

/** The largest font size in a short window, where the pad needs the room. */
const SHORT_WINDOW_FONT_SIZE = 40;
/** The space beside the amount, on both sides together. */
const MARGINS = 80;

/** Returns a font size, up to `maxFontSize`, at which a typed amount fits its line, and the line's height. */
export function useFittingSize(text: string, maxFontSize: number) {
  const { width } = useWindowDimensions();
  const largest = useIsShortWindow() ? Math.min(maxFontSize, SHORT_WINDOW_FONT_SIZE) : maxFontSize;
  const availableWidth = Math.min(width, common.narrow.maxWidth) - MARGINS;
  return { fontSize: Math.min(largest, availableWidth / (text.length * DIGIT_WIDTH)), lineHeight: largest * 1.1 };
}

const MAX_FONT_SIZE = isSmallScreen ? 52 : 104;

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
      <Text numberOfLines={1} {...useFittingSize(text, MAX_FONT_SIZE)} fontWeight="600">
        {text}
      </Text>
    </Row>
  );
}

/** Keeps its height without a message, so that nothing jumps. Short windows need the room. */
export const ErrorMessagePayment = ({ errorMessage }: { errorMessage: string }) => {
  const isShort = useIsShortWindow();
  return (
    <Text
      variant="bodySmall"
      color="red"
      textAlign="center"
      paddingHorizontal="s16"
      aria-live="polite"
      testID="paymentErrorMsg"
    >
      {errorMessage || (isShort ? "" : " ")}
    </Text>
  );
};
