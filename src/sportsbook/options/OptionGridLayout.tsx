import type { ReactNode } from "react";
import { Box, type BoxProps } from "../../design/primitives/Box";
import type { SbkEvent } from "../../sports/sportsbook/events";
import type { SbkMarket, SbkOption } from "../markets/records";
import { OPTION_HEIGHT, OptionButton } from "./OptionButton";

/** How many options are shown until the user presses "View more". */
export const MAX_NUM_OPTIONS = 10;

const handicapSides = ["AWAY", "HOME", "DRAW"];
const compareSides = (one: SbkOption, other: SbkOption) =>
  handicapSides.indexOf(one.option_type.code) - handicapSides.indexOf(other.option_type.code);

const EmptyOptionButton = (props: BoxProps) => (
  <Box flex={1} height={OPTION_HEIGHT} borderRadius="r8" borderWidth={1} borderColor="gray7" {...props} />
);

type GridProps<Item> = {
  columns: number;
  data: readonly (Item | undefined)[];
  spacing: BoxProps["gap"];
  renderItem: (item: Item | undefined, row: number, column: number) => ReactNode;
};

/** Rows of equally wide cells. The last row is filled up with cells without an item. */
export function Grid<Item>({ columns, data, spacing, renderItem }: GridProps<Item>) {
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

type Props = {
  event: SbkEvent;
  market?: SbkMarket;
  columns: number;
  showAdditionalOptions?: boolean;
  testID?: string;
};

export function OptionGridLayout({ event, market, columns, showAdditionalOptions, testID }: Props) {
  if (!market) return null;
  const options = showAdditionalOptions ? market.options : market.options.slice(0, MAX_NUM_OPTIONS);
  return (
    <Grid
      columns={columns}
      spacing="s8"
      data={market.market_type.code.includes("HANDICAP") ? [...options].sort(compareSides) : options}
      renderItem={(option) =>
        option ? <OptionButton option={option} market={market} event={event} testID={testID} /> : <EmptyOptionButton />
      }
    />
  );
}
