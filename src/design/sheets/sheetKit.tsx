import { loadLater } from "../../foundation/loadLater";
import type { OpenSheet, SheetKit, SheetListProps } from "./stack/sheetStack";

let kit: SheetKit | undefined;

/** Returns the kit once it has loaded, as it always has inside a sheet. */
const getSheetKit = () => kit;

/** Sheets, gestures and animations are larger than the first screen, so they load when idle or with the first sheet. */
export const OpenSheets = loadLater(async () => {
  const loaded = await import("./kit/kit");
  kit = loaded;
  return { default: (open: { sheets: readonly OpenSheet[] }) => <loaded.OpenSheets kit={loaded} {...open} /> };
});

/** A list inside a sheet. Scrolling it and dragging the sheet work together. */
export function BSFlatList<Item>(props: SheetListProps<Item>) {
  const kit = getSheetKit();
  return kit ? <kit.SheetList {...(props as SheetListProps<unknown>)} /> : null;
}
