import { useWindowDimensions } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import type { SheetProps } from "../../../design/sheets/appSheet";
import { Modal } from "../../../design/sheets/Modal";
import { P2pFaqModalContent } from "../P2pFaqModalContent";

export default function P2pFaqModal({ modalRef }: SheetProps) {
  const { height } = useWindowDimensions();
  const { top } = useSafeAreaInsets();
  return (
    <Modal
      id="faq-modal"
      modalRef={modalRef}
      snapPoints={[height * 0.6, height - top]}
      enableDynamicSizing={false}
      hasBottomSheetView={false}
    >
      <P2pFaqModalContent />
    </Modal>
  );
}
