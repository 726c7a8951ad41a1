import type { ReactNode, Ref } from "react";
import type { ScrollViewProps } from "react-native";
import { StagedSheet } from "./stage/StagedSheet";
import type { SheetHandle } from "./types";

export type ScrollableModalProps = Omit<ScrollViewProps, "id"> & {
  /** The sheet's name, for `useModals`. */
  id: string;
  sheetRef?: Ref<SheetHandle>;
  onDismiss?: () => void;
  /** Whether dragging, a press beside the sheet and Android's back button close it. */
  dismissible?: boolean;
  /** Stands under the grabber; the sheet can be dragged by it. */
  header?: ReactNode;
  /** Stays above the scrolling content. */
  stickyHeader?: ReactNode;
  /** Stays at the sheet's bottom edge. */
  footer?: ReactNode;
};

/** A bottom sheet whose content scrolls. What isn't named here goes to its scroll view. */
export const ScrollableModal = ({ id, sheetRef, onDismiss, ...look }: ScrollableModalProps) => (
  <StagedSheet
    name={id}
    handle={sheetRef}
    onDismiss={onDismiss}
    draw={({ ScrollingSheet }, open) => <ScrollingSheet open={open} {...look} />}
  />
);
