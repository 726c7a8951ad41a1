import type { ReactNode } from "react";
import { Box } from "../../design/primitives/Box";
import { Text } from "../../design/primitives/Text";

type Props = { icon: ReactNode; title?: string; subtitle?: string };

/** What an outcome screen has to say, in the middle of the room that its buttons leave. */
export const Message = ({ icon, title, subtitle }: Props) => (
  <Box flex={1} alignItems="center" justifyContent="center">
    {icon}
    {title ? (
      <Text variant="headlineMedium" textAlign="center" marginTop="s16">
        {title}
      </Text>
    ) : null}
    {subtitle ? (
      <Text variant="bodyMedium" color="gray2" textAlign="center" marginTop="s8">
        {subtitle}
      </Text>
    ) : null}
  </Box>
);
