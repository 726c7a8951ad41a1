import { Box } from "../../design/primitives/Box";
import { LoadingSpinner } from "../../design/primitives/LoadingSpinner";
import { Text } from "../../design/primitives/Text";

/** Shown while another state's settings load. */
export const SettingsUpdate = ({ text }: { text: string }) => (
  <Box flex={1} alignItems="center" justifyContent="center" gap="s24" padding="s16" aria-live="polite">
    <Text variant="bodyMedium" textAlign="center">
      {text}
    </Text>
    <LoadingSpinner />
  </Box>
);
