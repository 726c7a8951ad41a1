import { RadioItem } from "../../design/inputs/RadioItem";
import { Row, TouchableBox } from "../../design/primitives/Box";
import { Text } from "../../design/primitives/Text";
import { LoadingSpinner } from "../../design/screen/LoadingSpinner";

type Props = {
  title: string;
  description: string;
  isSelected?: boolean;
  /** What the press asked for is still under way. */
  isLoading?: boolean;
  disabled?: boolean;
  onPress: () => void;
};

/** One of a few ways to go on. A press takes it at once. */
export const RadioSelector = ({ title, description, isSelected = false, isLoading = false, ...press }: Props) => (
  <TouchableBox
    role="button"
    aria-busy={isLoading}
    {...press}
    gap="s8"
    padding="s16"
    borderWidth={1}
    borderRadius="r16"
    borderColor={isSelected ? "white" : "gray5"}
  >
    <Row alignItems="center" gap="s16">
      <Text variant="titleLarge" flex={1}>
        {title}
      </Text>
      {isLoading ? <LoadingSpinner size={20} displayLogo={false} /> : <RadioItem selected={isSelected} />}
    </Row>
    <Text variant="bodyMedium" color="gray2">
      {description}
    </Text>
  </TouchableBox>
);
