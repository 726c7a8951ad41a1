/*
 * Gives the gallery sections a common frame: a small caption above an example, and a wrapping row
 * for items that stand next to each other.
 */
import type { PropsWithChildren } from "react";
import { Box } from "../primitives/Box";
import { Text } from "../primitives/Text";

export const Example = ({ name, children }: PropsWithChildren<{ name: string }>) => (
  <Box marginBottom="s24">
    <Text variant="labelSmall" color="gray2" marginBottom="s8">
      {name}
    </Text>
    {children}
  </Box>
);

export const SideBySide = ({ children }: PropsWithChildren) => (
  <Box flexDirection="row" flexWrap="wrap" alignItems="center" gap="s12">
    {children}
  </Box>
);
