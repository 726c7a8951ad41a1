import { Waiting } from "../loading/Waiting";
import { Box, type BoxProps } from "../primitives/Box";
import { Screen } from "./Screen";

export const LoadingScreen = (box: Omit<BoxProps, "children">) => (
  <Screen edges={["top", "bottom"]}>
    <Box paddingVertical="s24" flex={1} {...box}>
      <Waiting />
    </Box>
  </Screen>
);
