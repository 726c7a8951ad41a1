import type { SheetProps } from "../../../design/sheets/appSheet";
import { Modal } from "../../../design/sheets/Modal";
import type { ChosenPlay } from "../useChosenPlay";
import { QuickAmountsModalContent } from "./QuickAmountsModalContent";

export default function QuickAmountsModal({ modalRef, params }: SheetProps<ChosenPlay>) {
  return (
    <Modal id="quickAmountsModal" modalRef={modalRef}>
      <QuickAmountsModalContent {...params} dismissModal={(afterClosed) => modalRef.current?.close(afterClosed)} />
    </Modal>
  );
}
