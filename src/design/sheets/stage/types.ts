import type { ComponentType, EffectCallback, ReactNode } from "react";
import type { FlatListProps } from "react-native";
import type { ModalProps, ScrollableModalProps, SheetAnimation, SheetHandle } from "../types";

/** A sheet as the component knows it that writes it, open or not. */
export type Sheet = {
  name: string;
  host: object;
  /** For screen readers. */
  label?: string;
  onDismiss?: () => void;
  /** Only what the user does in it closes it. */
  isFirm?: boolean;
  /** The kit's own handle, while the sheet is on screen. */
  frame?: Pick<SheetHandle, "snapToIndex" | "collapse"> | null;
};

/** A sheet from its presentation until it has left the screen. */
export type OpenSheet = {
  sheet: Sheet;
  /** Another for each presentation, so that each starts with fresh content. */
  key: number;
  /** Higher ones cover lower ones. */
  level: number;
  /** Comes with the owner's next render. */
  draw?: Draw;
  /** It has moved in, and nobody has moved it out yet. */
  isStanding: boolean;
  isClosing: boolean;
  closingAnimation?: SheetAnimation;
  afterClosed: (() => void)[];
  /** It was presented again while it closed. */
  reopens: boolean;
};

/** Draws an open sheet with the kit. */
export type Draw = (kit: SheetKit, sheet: OpenSheet) => ReactNode;

/** What a sheet's frame takes of the props of its component. */
export type Opened<Props> = Omit<Props, "id" | "modalRef" | "sheetRef" | "aria-label" | "onDismiss"> & {
  open: OpenSheet;
};

export type SheetListProps<Item> = FlatListProps<Item> & {
  /** Among several lists in one sheet: the kit's `useFocusEffect`, so that the sheet moves with the one in front. */
  focusHook?: (effect: EffectCallback) => void;
};

/** What the stage asks of the kit, which loads later. */
export type SheetKit = {
  FixedSheet: ComponentType<Opened<ModalProps>>;
  ScrollingSheet: ComponentType<Opened<ScrollableModalProps>>;
  /** The list for the inside of a sheet. */
  SheetList: ComponentType<SheetListProps<unknown>>;
  /** Everything that is open, each above those opened before it. */
  OpenSheets: ComponentType<{ kit: SheetKit; sheets: readonly OpenSheet[] }>;
};
