import { Box, type BoxProps } from "../primitives/Box";
import { LoadingSpinner } from "./LoadingSpinner";
import { Screen } from "./Screen";

export const LoadingScreen = (box: Omit<BoxProps, "children">) => (
  <Screen edges={["top", "bottom"]}>
    <Box paddingVertical="s24" flex={1} justifyContent="center" {...box}>
      <LoadingSpinner />
    </Box>
  </Screen>
);
