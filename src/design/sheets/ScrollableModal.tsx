import { StagedSheet } from "./stage/StagedSheet";
import type { ScrollableModalProps } from "./types";

/** A bottom sheet whose content scrolls. What isn't named here goes to its scroll view. */
export const ScrollableModal = ({ id, sheetRef, "aria-label": label, onDismiss, ...look }: ScrollableModalProps) => (
  <StagedSheet
    name={id}
    handle={sheetRef}
    label={label}
    onDismiss={onDismiss}
    isFirm={look.dismissible === false}
    draw={({ ScrollingSheet }, open) => <ScrollingSheet open={open} {...look} />}
  />
);
