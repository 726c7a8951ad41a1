import { loadLater } from "../../foundation/loadLater";
import type { OpenSheet, SheetComponents, SheetListProps } from "./stack/sheetStack";

/** Undefined until the components have loaded. No sheet opens before that. */
let loadedComponents: SheetComponents | undefined;

/** Sheets, gestures and animations are larger than the first screen, so they load later. */
export const OpenSheets = loadLater(async () => {
  const components = await import("./components/sheetComponents");
  loadedComponents = components;
  // `OpenSheets` passes them on to `Modal` and `ScrollableModal`, which would load them at once by importing them.
  return {
    default: (open: { sheets: readonly OpenSheet[] }) => <components.OpenSheets components={components} {...open} />,
  };
});

/** A list inside a sheet. Scrolling it and dragging the sheet work together. */
export function BSFlatList<Item>(props: SheetListProps<Item>) {
  if (!loadedComponents) return null;
  return <loadedComponents.SheetList {...(props as SheetListProps<unknown>)} />;
}
