import { getSheetKit } from "./stage/sheetKit";
import type { SheetListProps } from "./stage/types";

/** The list for the inside of a sheet: it scrolls together with the sheet's own dragging. */
export function BSFlatList<Item>(props: SheetListProps<Item>) {
  const kit = getSheetKit();
  return kit ? <kit.SheetList {...(props as SheetListProps<unknown>)} /> : null;
}
