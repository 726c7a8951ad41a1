import { Row } from "../primitives/Box";
import { Text } from "../primitives/Text";
import { isSmallScreen } from "../screen/isSmallScreen";
import { useFittingSize } from "./useFittingSize";

const largest = isSmallScreen ? 52 : 104;

type Props = {
  /** The number with its commas. */
  displayValue: string;
  /** How the number says that it is dollars. */
  sign?: "large" | "small" | "none";
};

/** The number that is being typed. It shrinks to fit its line. */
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
