import type { PropsWithChildren } from "react";
import { StatusBar } from "react-native";
import { Waiting } from "../design/loading/Waiting";
import { Box } from "../design/primitives/Box";

/** Shown during the start, and after an error outside all screens. */
export const StartingScreen = ({ children = <Waiting /> }: PropsWithChildren) => (
  <Box flex={1} paddingVertical="s24" backgroundColor="purple">
    <StatusBar barStyle="light-content" />
    {children}
  </Box>
);
