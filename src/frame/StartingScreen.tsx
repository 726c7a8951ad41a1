import type { PropsWithChildren } from "react";
import { StatusBar } from "react-native";
import { Box } from "../design/primitives/Box";
import { LoadingSpinner } from "../design/screen/LoadingSpinner";

/** What shows until the app knows what to open. */
export const StartingScreen = ({ children = <LoadingSpinner /> }: PropsWithChildren) => (
  <Box flex={1} justifyContent="center" paddingVertical="s24" backgroundColor="purple">
    <StatusBar barStyle="light-content" />
    {children}
  </Box>
);
