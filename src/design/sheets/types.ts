import type { ReactNode, Ref } from "react";
import type { ScrollViewProps } from "react-native";
import type { WithSpringConfig, WithTimingConfig } from "react-native-reanimated";

/** A sheet's animation. A duration alone is enough. */
export type SheetAnimation = WithTimingConfig | WithSpringConfig;

/** Controls a sheet: pass a `useRef<SheetHandle>(null)` to it. */
export type SheetHandle = {
  /** Opens the sheet above all others. One that is still closing opens again once it has closed. */
  present(): void;
  /**
   * Closes the sheet. What follows it, such as a navigation, belongs in `afterClosed`, which is also called if the
   * sheet wasn't open.
   */
  dismiss(animation?: SheetAnimation, afterClosed?: () => void): void;
  /** Like `dismiss`, with the default animation. */
  close(afterClosed?: () => void): void;
  snapToIndex(index: number): void;
  /** Moves to the lowest snap point. */
  collapse(): void;
};

export type ModalProps = {
  /** The sheet's name, for `useModals`. */
  id: string;
  modalRef?: Ref<SheetHandle>;
  /** What screen readers in browsers call the sheet. By default, its first heading or else its first words. */
  "aria-label"?: string;
  /** Mounted while the sheet is open. It can read the app's contexts, and those passed to `shareWithSheets`. */
  children?: ReactNode;
  onDismiss?: () => void;
  animation?: SheetAnimation;
  /** Whether dragging, a press beside the sheet, the back button and Escape close it. */
  dismissible?: boolean;
  /** Makes the sheet as high as its content, up to the window's height. */
  enableDynamicSizing?: boolean;
  enableOverDrag?: boolean;
  /** Called with the index of the snap point that the sheet has reached, or with -1 once it has closed. */
  onChange?: (index: number) => void;
  snapPoints?: (number | string)[];
  /** False for content with its own scroll view, such as `BSFlatList`. */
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
  /** What screen readers in browsers call the sheet. By default, its first heading or else its first words. */
  "aria-label"?: string;
  onDismiss?: () => void;
  /** Whether dragging, a press beside the sheet, the back button and Escape close it. */
  dismissible?: boolean;
  /** Shown below the drag indicator. The sheet can be dragged by it. */
  header?: ReactNode;
  /** Stays above the scrolling content. */
  stickyHeader?: ReactNode;
  /** Fixed to the sheet's bottom edge. */
  footer?: ReactNode;
};
