/*
 * Draws its children in a panel at the bottom edge, over a backdrop that fills the parent. The
 * backdrop, the close button and the closing keys all call the same `close`. No open state is kept
 * here, so the sheet stays until its owner stops rendering it.
 */
import type { PropsWithChildren } from "react";
import { Pressable, StyleSheet, useWindowDimensions, View } from "react-native";
import { useTranslation } from "../../../foundation/texts/texts";
import { CloseIcon } from "../../icons/CloseIcon";
import { Box } from "../../primitives/Box";
import { common } from "../../tokens/common";
import { designSystem } from "../../tokens/designSystem";
import { sheetSide } from "../sheetSide";
import { useOverlayClosingKeys } from "../useClosingKeys";
import { useSheetName } from "../useSheetName";

type Props = PropsWithChildren<{ close: () => void }>;

/** A sheet that can't be dragged, for as long as the kit that moves them isn't there. */
export function PlainSheet({ close, children }: Props) {
  const { t } = useTranslation("common");
  const { width } = useWindowDimensions();
  useOverlayClosingKeys(close);
  // The backdrop comes first, so the panel lies over it and only presses beside the panel reach
  // it. Screen readers and the Tab key skip it, as the close button does the same.
  return (
    <View style={[StyleSheet.absoluteFill, common.justifyEnd]}>
      <Pressable aria-hidden tabIndex={-1} style={[StyleSheet.absoluteFill, styles.backdrop]} onPress={close} />
      <Box
        ref={useSheetName()}
        role="dialog"
        style={{ marginHorizontal: sheetSide(width) }}
        backgroundColor="gray6"
        borderTopLeftRadius="r16"
        borderTopRightRadius="r16"
        padding="s16"
        paddingBottom="s32"
      >
        <Pressable role="button" aria-label={t("close")} hitSlop={12} onPress={close} style={styles.close}>
          <CloseIcon />
        </Pressable>
        {children}
      </Box>
    </View>
  );
}

/**
 * The opacity belongs to the backdrop, a sibling of the panel, so the panel isn't faded with it.
 */
const styles = StyleSheet.create({
  backdrop: { backgroundColor: designSystem.colors.gray8, opacity: 0.8 },
  close: { alignSelf: "flex-end" },
});
