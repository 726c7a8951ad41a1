import type { ReactNode } from "react";
import { Box } from "../primitives/Box";
import { Text } from "../primitives/Text";

type Props = {
  text: string;
  /** The ways on. */
  children?: ReactNode;
  /** A screen reader says it at once. */
  isAlert?: boolean;
};

/** Says in place of the content why there is none. */
export const Notice = ({ text, children, isAlert }: Props) => (
  <Box flexGrow={1} alignItems="center" justifyContent="center" gap="s16" padding="s16">
    <Text variant="titleLarge" textAlign="center" role={isAlert ? "alert" : undefined}>
      {text}
    </Text>
    {children}
  </Box>
);
