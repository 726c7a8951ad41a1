import { Row } from "../primitives/Box";
import { Text } from "../primitives/Text";
import { isSmallScreen } from "../screen/isSmallScreen";
import { useFittingSize } from "./useFittingSize";

const largest = isSmallScreen ? 52 : 104;

/** The amount that is being typed, with its commas. It shrinks to fit its line. */
export function LargeAmount({ displayValue }: { displayValue: string }) {
  const text = `$${displayValue}`;
  return (
    <Row aria-live="polite">
      <Text numberOfLines={1} fontSize={useFittingSize(text, largest)} lineHeight={largest * 1.1} fontWeight="600">
        {text}
      </Text>
    </Row>
  );
}
