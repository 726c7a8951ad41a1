import { WarningTriangleIcon } from "../icons/warningIcons";
import { Box } from "./Box";

export const AlertIcon = () => (
  <Box
    width={72}
    height={72}
    alignSelf="center"
    alignItems="center"
    justifyContent="center"
    borderRadius="r40"
    backgroundColor="gray5"
  >
    <WarningTriangleIcon />
  </Box>
);
