import { fireEvent, render, screen } from "@testing-library/react-native";
import { FlatList } from "react-native";
import { centredIndex, ITEM_WIDTH } from "./items";
import { getListProps } from "./listProps";

test("screen readers announce the selected item and move the dial by one", async () => {
  const moves: number[] = [];
  const listProps = getListProps({
    label: "Line",
    titles: ["+4.5", "+5.5"],
    selectedIndex: 1,
    moveBy: (step) => moves.push(step),
  });
  await render(<FlatList {...listProps} data={[]} renderItem={() => null} />);
  const dial = screen.getByRole("adjustable", { name: "Line", value: { text: "+5.5" } });
  for (const actionName of ["increment", "decrement"])
    await fireEvent(dial, "accessibilityAction", { nativeEvent: { actionName } });
  expect(moves).toEqual([1, -1]);
});

test.each<[position: string, offset: number, index: number]>([
  ["at rest on an item", 5 * ITEM_WIDTH, 5],
  ["nearer to the item before", 1.5 * ITEM_WIDTH - 1, 1],
  ["nearer to the item after", 1.5 * ITEM_WIDTH + 1, 2],
  ["dragged beyond the first", -ITEM_WIDTH, 0],
  ["dragged beyond the last", 14 * ITEM_WIDTH, 9],
])("the index of the centred item, %s", (_, offset, index) => expect(centredIndex(offset, 10)).toBe(index));
