import { useWindowDimensions } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import type { SheetProps } from "../../design/sheets/appSheet";
import { Modal } from "../../design/sheets/Modal";
import type { Board } from "./board";
import { P2pLeaderboardModalContent } from "./P2pLeaderboardModalContent";

export default function P2pLeaderboardsModal({ modalRef, params: boards }: SheetProps<readonly Board[]>) {
  const { height } = useWindowDimensions();
  const { top } = useSafeAreaInsets();
  return (
    <Modal
      id="p2p-leaderboards"
      modalRef={modalRef}
      snapPoints={[height * 0.6, height - top]}
      enableDynamicSizing={false}
      hasBottomSheetView={false}
      // Sideways swipes change boards.
      activeOffsetY={[-5, 5]}
    >
      <P2pLeaderboardModalContent boards={boards} dismissModal={() => modalRef.current?.dismiss()} />
    </Modal>
  );
}
