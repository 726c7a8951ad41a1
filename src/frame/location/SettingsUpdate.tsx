import { Box } from "../../design/primitives/Box";
import { Text } from "../../design/primitives/Text";
import { LoadingSpinner } from "../../design/screen/LoadingSpinner";

/** Shows while another state's settings are on their way. */
export const SettingsUpdate = ({ text }: { text: string }) => (
  <Box flex={1} alignItems="center" justifyContent="center" gap="s24" padding="s16" aria-live="polite">
    <Text variant="bodyMedium" textAlign="center">
      {text}
    </Text>
    <LoadingSpinner />
  </Box>
);
