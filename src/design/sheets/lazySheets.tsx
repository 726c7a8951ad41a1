import { loadLater } from "../../foundation/loadLater";
import type { OpenSheet, SheetComponents, SheetListProps } from "./stack/sheetStack";

let components: SheetComponents | undefined;

/** Returns undefined until the components have loaded. No sheet opens before that. */
const getComponents = () => components;

/** Sheets, gestures and animations are larger than the first screen, so they load when idle or with the first sheet. */
export const OpenSheets = loadLater(async () => {
  const loaded = await import("./components/sheetComponents");
  components = loaded;
  return { default: (open: { sheets: readonly OpenSheet[] }) => <loaded.OpenSheets components={loaded} {...open} /> };
});

/** A list inside a sheet. Scrolling it and dragging the sheet work together. */
export function BSFlatList<Item>(props: SheetListProps<Item>) {
  const components = getComponents();
  return components ? <components.SheetList {...(props as SheetListProps<unknown>)} /> : null;
}
