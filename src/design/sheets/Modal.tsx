import { StagedSheet } from "./stage/StagedSheet";
import type { ModalProps } from "./types";

/** A bottom sheet with content that fits the screen. It stays empty until `modalRef` presents it. */
export const Modal = ({
  id,
  modalRef,
  "aria-label": label,
  onDismiss,
  hideCloseButtonOnWeb: _,
  ...look
}: ModalProps) => (
  <StagedSheet
    name={id}
    handle={modalRef}
    label={label}
    onDismiss={onDismiss}
    isFirm={look.dismissible === false}
    draw={({ FixedSheet }, open) => <FixedSheet open={open} {...look} />}
  />
);
