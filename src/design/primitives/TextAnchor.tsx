import type { PropsWithChildren } from "react";
import { Text } from "./Text";

export const TextAnchor = ({ children }: PropsWithChildren) => (
  <Text fontSize={14} textDecorationLine="underline">
    {children}
  </Text>
);
