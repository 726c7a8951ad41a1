import type { PropsWithChildren } from "react";
import { Box } from "../primitives/Box";
import { Text } from "../primitives/Text";

/** One piece in one state, with its name above it. */
export const Example = ({ name, children }: PropsWithChildren<{ name: string }>) => (
  <Box marginBottom="s24">
    <Text variant="labelSmall" color="gray2" marginBottom="s8">
      {name}
    </Text>
    {children}
  </Box>
);

/** Pieces side by side, as many as fit. */
export const Side = ({ children }: PropsWithChildren) => (
  <Box flexDirection="row" flexWrap="wrap" alignItems="center" gap="s12">
    {children}
  </Box>
);
