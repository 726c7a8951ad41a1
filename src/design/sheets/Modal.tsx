import { type Ref, use, useEffect, useImperativeHandle, useLayoutEffect, useState } from "react";
import { useStore } from "zustand";
import { useSheetContexts } from "../../foundation/sheetContexts";
import { HostContext, type RenderSheet, type Sheet, type SheetStack, SheetStackContext } from "./stack/sheetStack";
import type { ModalProps, ScrollableModalProps, SheetHandle } from "./types";

type Props = Pick<Sheet, "name" | "label" | "onDismiss" | "isPersistent"> & {
  handle?: Ref<SheetHandle>;
  render: RenderSheet;
};

/** Registers a sheet where its component is used. The sheet stack renders it while it is open. */
function RegisteredSheet({ name, label, handle, onDismiss, isPersistent, render }: Props) {
  const stack = use(SheetStackContext);
  const host = use(HostContext);
  const [sheet] = useState<Sheet>(() => ({ name, host }));
  // Each presentation has its own key, and starts with fresh content.
  const key = useStore(stack.store, ({ sheets }) => sheets.find((open) => open.sheet === sheet)?.key);

  useLayoutEffect(() => {
    Object.assign(sheet, { name, label, host, onDismiss, isPersistent });
  });
  useImperativeHandle(
    handle,
    () => ({
      present: () => stack.present(sheet),
      dismiss: (animation, afterClosed) => stack.dismiss(sheet, animation, afterClosed),
      close: (afterClosed) => stack.dismiss(sheet, undefined, afterClosed),
      snapToIndex: (index) => sheet.frame?.snapToIndex(index),
      collapse: () => sheet.frame?.collapse(),
    }),
    [stack, sheet],
  );
  useEffect(() => () => stack.remove(sheet), [stack, sheet]);

  return key ? <SheetContent key={key} stack={stack} sheet={sheet} render={render} /> : null;
}

function SheetContent({ stack, sheet, render }: { stack: SheetStack; sheet: Sheet; render: RenderSheet }) {
  const withContexts = useSheetContexts();
  // In a layout effect, so that a typed letter appears together with the cursor.
  useLayoutEffect(() => stack.render(sheet, (components, open) => withContexts(render(components, open))));
  return null;
}

/** A bottom sheet with content that fits the screen. The content is mounted while the sheet is open. */
export const Modal = ({
  id,
  modalRef,
  "aria-label": label,
  onDismiss,
  hideCloseButtonOnWeb: _,
  ...look
}: ModalProps) => (
  <RegisteredSheet
    name={id}
    handle={modalRef}
    label={label}
    onDismiss={onDismiss}
    isPersistent={look.dismissible === false}
    render={({ FixedSheet }, open) => <FixedSheet open={open} {...look} />}
  />
);

/** A bottom sheet whose content scrolls. Other props go to its scroll view. */
export const ScrollableModal = ({ id, sheetRef, "aria-label": label, onDismiss, ...look }: ScrollableModalProps) => (
  <RegisteredSheet
    name={id}
    handle={sheetRef}
    label={label}
    onDismiss={onDismiss}
    isPersistent={look.dismissible === false}
    render={({ ScrollingSheet }, open) => <ScrollingSheet open={open} {...look} />}
  />
);
