import { type PropsWithChildren, useMemo, useState } from "react";
import { StyleSheet } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { loadLater } from "../../foundation/loadLater";
import { useTranslation } from "../../foundation/texts/texts";
import { CloseIcon } from "../icons/CloseIcon";
import { AsyncBoundary } from "../loading/AsyncBoundary";
import { DelayedContent } from "../loading/deferred";
import { Failure } from "../loading/Failure";
import { Waiting } from "../loading/Waiting";
import { Box } from "../primitives/Box";
import { Touchable } from "../primitives/Touchable";
import { SCREEN_NAV_BAR_HEIGHT } from "../screen/ScreenNavBar";
import { designSystem } from "../tokens/designSystem";
import { type FloatingModalConfig, FloatingModalContext, MARGIN, SMALL_WIDTH, withDefaults } from "./useFloatingModal";

const FloatingModal = loadLater(() => import("./window/FloatingModal"));

type Props = PropsWithChildren<{ close: () => void }>;

/** Shown in the window's place while it loads or after it has failed. */
function LoadingWindow({ close, children }: Props) {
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

/** Provides `useFloatingModal` and shows its window over the children. */
export function FloatingModalProvider({ children }: PropsWithChildren) {
  const [isShown, setIsShown] = useState(false);
  const [latestConfig, setLatestConfig] = useState<FloatingModalConfig>();
  const controls = useMemo(
    () => ({
      openModal(config: FloatingModalConfig) {
        setLatestConfig(config);
        setIsShown(true);
      },
      closeModal: () => setIsShown(false),
      config: withDefaults(latestConfig),
    }),
    [latestConfig],
  );
  return (
    <FloatingModalContext value={controls}>
      {isShown ? (
        <AsyncBoundary
          waiting={
            <DelayedContent>
              <LoadingWindow close={controls.closeModal}>
                <Waiting />
              </LoadingWindow>
            </DelayedContent>
          }
          failing={(retry) => (
            <LoadingWindow close={controls.closeModal}>
              <Failure retry={retry} />
            </LoadingWindow>
          )}
          key={controls.config.url}
        >
          <FloatingModal />
        </AsyncBoundary>
      ) : null}
      {children}
    </FloatingModalContext>
  );
}
