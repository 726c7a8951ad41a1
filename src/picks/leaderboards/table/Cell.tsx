import type { PropsWithChildren } from "react";
import { Box } from "../../../design/primitives/Box";

/** The parts of the width that the columns take: rank, player, picks, points, result. */
const widths = [1, 3, 1, 1, 1];

export const Cell = ({ column, children }: PropsWithChildren<{ column: number }>) => (
  <Box flex={widths[column]} alignItems={column < 2 ? "flex-start" : "center"}>
    {children}
  </Box>
);
