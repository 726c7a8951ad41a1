import type { ReactNode } from "react";
import { Box, type BoxProps } from "../../design/primitives/Box";

type Props<Item> = {
  columns: number;
  data: readonly (Item | undefined)[];
  /** Between rows and between cells. */
  spacing: BoxProps["gap"];
  renderItem: (item: Item | undefined, row: number, column: number) => ReactNode;
};

/** Rows of equally wide cells. Cells without an item fill up the last row. */
export function Grid<Item>({ columns, data, spacing, renderItem }: Props<Item>) {
  const rows = Array.from({ length: Math.ceil(data.length / columns) }, (_, row) => row);
  return (
    <Box gap={spacing}>
      {rows.map((row) => (
        <Box key={row} flexDirection="row" gap={spacing}>
          {Array.from({ length: columns }, (_, column) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: a reused row keeps its cells and gives them other items
            <Box key={column} flex={1}>
              {renderItem(data[row * columns + column], row, column)}
            </Box>
          ))}
        </Box>
      ))}
    </Box>
  );
}
