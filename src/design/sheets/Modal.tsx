import { type Ref, use, useEffect, useImperativeHandle, useLayoutEffect, useState } from "react";
import { useStore } from "zustand";
import { useSheetContexts } from "../../foundation/sheetContexts";
import { type RenderSheet, type Sheet, SheetHostContext, type SheetStack, SheetStackContext } from "./stack/sheetStack";
import type { ModalProps, ScrollableModalProps, SheetHandle } from "./types";

type Props = Pick<Sheet, "name" | "label" | "onDismiss" | "isPersistent"> & {
  handleRef?: Ref<SheetHandle>;
  render: RenderSheet;
};

/** Registers a sheet where its component is used. The sheet stack renders it while it is open. */
function RegisteredSheet({ name, label, handleRef, onDismiss, isPersistent, render }: Props) {
  const stack = use(SheetStackContext);
  const host = use(SheetHostContext);
  const [sheet] = useState<Sheet>(() => ({ name, host }));
  const key = useStore(stack.store, ({ sheets }) => sheets.find((openSheet) => openSheet.sheet === sheet)?.key);

  useLayoutEffect(() => {
    Object.assign(sheet, { name, label, host, onDismiss, isPersistent });
  });
  useImperativeHandle(
    handleRef,
    () => ({
      present: () => stack.present(sheet),
      dismiss: (animation, afterClosed) => stack.dismiss(sheet, animation, afterClosed),
      // For the many callers that choose no animation.
      close: (afterClosed) => stack.dismiss(sheet, undefined, afterClosed),
      snapToIndex: (index) => sheet.bottomSheet?.snapToIndex(index),
      collapse: () => sheet.bottomSheet?.collapse(),
    }),
    [stack, sheet],
  );
  useEffect(() => () => stack.remove(sheet), [stack, sheet]);

  return key ? <SheetContent key={key} stack={stack} sheet={sheet} render={render} /> : null;
}

function SheetContent({ stack, sheet, render }: { stack: SheetStack; sheet: Sheet; render: RenderSheet }) {
  const withContexts = useSheetContexts();
  // Passes the content on after every render. In a layout effect, so that a typed letter appears together with the cursor.
  useLayoutEffect(() => {
    stack.render(sheet, (components, openSheet) => withContexts(render(components, openSheet)));
  });
  return null;
}

/** A bottom sheet with content that fits the screen. The content is mounted while the sheet is open. */
export const Modal = ({
  id,
  modalRef,
  "aria-label": label,
  onDismiss,
  hideCloseButtonOnWeb: _, // has no effect, because sheets have no close button of their own
  ...frameProps
}: ModalProps) => (
  <RegisteredSheet
    name={id}
    handleRef={modalRef}
    label={label}
    onDismiss={onDismiss}
    isPersistent={frameProps.dismissible === false}
    render={({ FixedSheet }, openSheet) => <FixedSheet openSheet={openSheet} {...frameProps} />}
  />
);

/** A bottom sheet whose content scrolls. Other props go to its scroll view. */
export const ScrollableModal = ({
  id,
  sheetRef,
  "aria-label": label,
  onDismiss,
  ...frameProps
}: ScrollableModalProps) => (
  <RegisteredSheet
    name={id}
    handleRef={sheetRef}
    label={label}
    onDismiss={onDismiss}
    isPersistent={frameProps.dismissible === false}
    render={({ ScrollingSheet }, openSheet) => <ScrollingSheet openSheet={openSheet} {...frameProps} />}
  />
);
