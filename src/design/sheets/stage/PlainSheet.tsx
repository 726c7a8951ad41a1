import type { PropsWithChildren } from "react";
import { Pressable, StyleSheet, View } from "react-native";
import { useTranslation } from "../../../foundation/texts/texts";
import { CloseIcon } from "../../icons/CloseIcon";
import { Box } from "../../primitives/Box";
import { useBackHandler } from "../../screen/useBackHandler";
import { common } from "../../tokens/common";

type Props = PropsWithChildren<{ close: () => void }>;

/** A sheet that can't be dragged, for as long as the kit that moves them isn't there. */
export function PlainSheet({ close, children }: Props) {
  const { t } = useTranslation("common");
  useBackHandler(() => {
    close();
    return true;
  });
  return (
    <View style={[StyleSheet.absoluteFill, common.backgroundColorDarkMask]}>
      <Pressable aria-hidden style={common.flex} onPress={close} />
      <Box
        role="dialog"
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

const styles = StyleSheet.create({ close: { alignSelf: "flex-end" } });
