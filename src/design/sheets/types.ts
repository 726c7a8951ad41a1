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
