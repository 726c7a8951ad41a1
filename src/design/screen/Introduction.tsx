import { Box } from "../primitives/Box";
import { Text } from "../primitives/Text";

type Props = {
  title: string;
  text?: string;
};

/** The heading of a screen's content. */
export const Introduction = ({ title, text }: Props) => (
  <Box gap="s8" paddingVertical="s16">
    <Text role="heading" aria-level={2} variant="headlineMedium">
      {title}
    </Text>
    {text ? (
      <Text variant="bodyMedium" color="gray2">
        {text}
      </Text>
    ) : null}
  </Box>
);
