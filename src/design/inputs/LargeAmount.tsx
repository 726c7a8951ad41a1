import { Row } from "../primitives/Box";
import { Text } from "../primitives/Text";
import { isSmallScreen } from "../screen/isSmallScreen";
import { useFittingSize } from "./useFittingSize";

const largest = isSmallScreen ? 52 : 104;

/** The number that is being typed, with its commas: dollars, if no other `sign` is given. It shrinks to fit its line. */
export function LargeAmount({ displayValue, sign = "$" }: { displayValue: string; sign?: string }) {
  const text = sign + displayValue;
  return (
    <Row aria-live="polite">
      <Text numberOfLines={1} fontSize={useFittingSize(text, largest)} lineHeight={largest * 1.1} fontWeight="600">
        {text}
      </Text>
    </Row>
  );
}
