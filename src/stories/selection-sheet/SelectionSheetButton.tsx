/*
 * Wraps SheetButton so that a sheet's selection lives in state here and survives as long as the
 * button does.
 */
import { type ComponentProps, useState } from "react";
import type { SelectionSheet } from "../../design/sheets/SelectionSheet";
import { SheetButton, type SheetButtonProps } from "../SheetButton";

type Args = Pick<ComponentProps<typeof SelectionSheet>, "title" | "items">;

/** Keeps the selected item. */
export function SelectionSheetButton({ args, ...button }: Omit<SheetButtonProps, "label"> & { args: object }) {
  // The first item is selected at the start. Later changes to the items don't reset the selection.
  const [selection, onItemSelected] = useState((args as Args).items[0]);
  const controlledArgs = { ...args, selection, onItemSelected };
  return <SheetButton {...button} args={controlledArgs} label="Show SelectionSheet" />;
}
