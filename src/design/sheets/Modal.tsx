import type { ReactNode, Ref } from "react";
import { StagedSheet } from "./stage/StagedSheet";
import type { SheetAnimation, SheetHandle } from "./types";

export type ModalProps = {
  /** The sheet's name, for `useModals`. */
  id: string;
  modalRef?: Ref<SheetHandle>;
  /** Built when the sheet is presented, and gone when it has closed. It sees the contexts of where it is written. */
  children?: ReactNode;
  onDismiss?: () => void;
  animation?: SheetAnimation;
  /** Whether dragging, a press beside the sheet and Android's back button close it. */
  dismissible?: boolean;
  /** Makes the sheet as high as its content, up to the window's height. */
  enableDynamicSizing?: boolean;
  enableOverDrag?: boolean;
  /** Hears where the sheet has come to rest: the index of a rest position, or -1 once it has closed. */
  onChange?: (index: number) => void;
  snapPoints?: (number | string)[];
  /** False for content that brings its own scrolling view, as `BSFlatList`. */
  hasBottomSheetView?: boolean;
  /** How far a finger travels before it drags the sheet. */
  activeOffsetX?: [start: number, end: number];
  activeOffsetY?: [start: number, end: number];
  /** Has no effect. */
  hideCloseButtonOnWeb?: boolean;
};

/** A bottom sheet with content that fits the screen. It stays empty until `modalRef` presents it. */
export const Modal = ({ id, modalRef, onDismiss, hideCloseButtonOnWeb: _, ...look }: ModalProps) => (
  <StagedSheet
    name={id}
    handle={modalRef}
    onDismiss={onDismiss}
    draw={({ FixedSheet }, open) => <FixedSheet open={open} {...look} />}
  />
);
