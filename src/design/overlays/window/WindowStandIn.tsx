import type { PropsWithChildren } from "react";
import { StyleSheet } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { useTranslation } from "../../../foundation/texts/texts";
import { CloseIcon } from "../../icons/CloseIcon";
import { Box } from "../../primitives/Box";
import { Touchable } from "../../primitives/Touchable";
import { SCREEN_NAV_BAR_HEIGHT } from "../../screen/ScreenNavBar";
import { designSystem } from "../../tokens/designSystem";
import { MARGIN, SMALL_WIDTH } from "./place";

type Props = PropsWithChildren<{ close: () => void }>;

/** Stands where the window will float, while its code is on its way or can't be loaded. */
export function WindowStandIn({ close, children }: Props) {
  const { t } = useTranslation("common");
  const { top } = useSafeAreaInsets();
  return (
    <Box
      position="absolute"
      top={top + SCREEN_NAV_BAR_HEIGHT}
      right={MARGIN}
      width={SMALL_WIDTH}
      zIndex={designSystem.zIndex.zIndex2}
      backgroundColor="gray6"
      borderRadius="r16"
      padding="s8"
    >
      <Touchable role="button" aria-label={t("close")} hitSlop={10} style={styles.close} onPress={close}>
        <CloseIcon />
      </Touchable>
      {children}
    </Box>
  );
}

const styles = StyleSheet.create({ close: { alignSelf: "flex-end" } });
