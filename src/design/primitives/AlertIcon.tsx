import { WarningTriangleIcon } from "../icons/WarningTriangleIcon";
import { Box } from "./Box";

/** Heads a sheet that tells of an error. */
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
