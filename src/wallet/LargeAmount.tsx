import { useFittingSize } from "../design/inputs/useFittingSize";
import { Row } from "../design/primitives/Box";
import { Text } from "../design/primitives/Text";

const LARGEST = 104;

/** The amount that is being typed, with its commas. It shrinks to fit its line. */
export function LargeAmount({ displayValue }: { displayValue: string }) {
  const text = `$${displayValue}`;
  return (
    <Row aria-live="polite">
      <Text numberOfLines={1} fontSize={useFittingSize(text, LARGEST)} lineHeight={114} fontWeight="600">
        {text}
      </Text>
    </Row>
  );
}
