import type { ReactNode, Ref } from "react";
import type { ScrollViewProps } from "react-native";
import type { WithSpringConfig, WithTimingConfig } from "react-native-reanimated";

/** How a sheet moves. A duration alone is enough. */
export type SheetAnimation = WithTimingConfig | WithSpringConfig;

/** What the owner of a sheet does with it: `useRef<SheetHandle>(null)`, given to the sheet. */
export type SheetHandle = {
  /** Opens the sheet above all others. One that is still closing opens again once it has closed. */
  present(): void;
  /** What follows the sheet, as a change of screen, goes into `afterClosed`. It is also called when nothing was open. */
  dismiss(animation?: SheetAnimation, afterClosed?: () => void): void;
  close(afterClosed?: () => void): void;
  snapToIndex(index: number): void;
  /** Moves to the lowest rest position. */
  collapse(): void;
};

export type ModalProps = {
  /** The sheet's name, for `useModals`. */
  id: string;
  modalRef?: Ref<SheetHandle>;
  /** What screen readers call the sheet. Without it they use its first heading, or else its first words. */
  "aria-label"?: string;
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

export type ScrollableModalProps = Omit<ScrollViewProps, "id"> & {
  /** The sheet's name, for `useModals`. */
  id: string;
  sheetRef?: Ref<SheetHandle>;
  /** What screen readers call the sheet. Without it they use its first heading, or else its first words. */
  "aria-label"?: string;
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
