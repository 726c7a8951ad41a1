import { BottomSheetBackdrop, type BottomSheetBackdropProps, useBottomSheet } from "@gorhom/bottom-sheet";
import { Pressable, StyleSheet } from "react-native";
import { designSystem } from "../tokens/designSystem";

type Props = BottomSheetBackdropProps & { closeOnPress: boolean };

/** The dimmed backdrop behind a sheet. Importing this file loads the Bottom Sheet library. */
export function Overlay({ closeOnPress, style, ...backdrop }: Props) {
  const { close } = useBottomSheet();
  return (
    <BottomSheetBackdrop
      {...backdrop}
      appearsOnIndex={0}
      disappearsOnIndex={-1}
      opacity={0.8}
      // Bottom Sheet's own press handling supports neither keyboards nor screen readers.
      pressBehavior="none"
      accessible={false}
      accessibilityRole={null}
      accessibilityLabel={null}
      style={[style, { backgroundColor: designSystem.colors.gray8, zIndex: designSystem.zIndex.zIndex0 }]}
    >
      {closeOnPress ? (
        <Pressable role="button" aria-label="Hide sheet" onPress={() => close()} style={StyleSheet.absoluteFill} />
      ) : null}
    </BottomSheetBackdrop>
  );
}
