import { BottomSheetBackdrop, type BottomSheetBackdropProps } from "@gorhom/bottom-sheet";
import { designSystem } from "../tokens/designSystem";

type Props = BottomSheetBackdropProps & { closeOnPress: boolean };

/** The dimmed backdrop behind a sheet. Brings the sheet kit: only for screens that load later and own their sheet. */
export const Overlay = ({ closeOnPress, style, ...backdrop }: Props) => (
  <BottomSheetBackdrop
    {...backdrop}
    appearsOnIndex={0}
    disappearsOnIndex={-1}
    opacity={0.8}
    pressBehavior={closeOnPress ? "close" : "none"}
    style={[style, { backgroundColor: designSystem.colors.gray8, zIndex: designSystem.zIndex.zIndex0 }]}
  />
);
