import { Box, SizedBox } from "../design/primitives/Box";
import { Text } from "../design/primitives/Text";

export const NoActivityHistory = ({ title, description }: { title: string; description: string }) => (
  <Box flex={1} alignItems="center" justifyContent="center" paddingHorizontal="s40">
    <Text variant="titleMedium" textAlign="center">
      {title}
    </Text>
    <SizedBox height={4} />
    <Text variant="bodySmall" color="gray3" textAlign="center">
      {description}
    </Text>
    <SizedBox height={86} />
  </Box>
);
