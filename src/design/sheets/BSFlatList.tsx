import type { FlatListProps } from "react-native";
import { getSheetKit } from "./stage/sheetKit";

/** The list for the inside of a sheet: it scrolls together with the sheet's own dragging. */
export function BSFlatList<Item>(props: FlatListProps<Item>) {
  const kit = getSheetKit();
  return kit ? <kit.SheetList {...(props as FlatListProps<unknown>)} /> : null;
}
