import { createContext, type ReactNode, type RefObject, use, useRef } from "react";
import { StyleSheet, View } from "react-native";
import { Box } from "../design/primitives/Box";
import { Introduction } from "../design/screen/Introduction";
import { KeyboardAvoidingViewNoAnimation } from "../design/screen/KeyboardAvoidingViewNoAnimation";
import { ScrollableScreen } from "../design/screen/ScrollableScreen";
import { common } from "../design/tokens/common";
import { hiddenFromMonitoring } from "../device/monitoring/hiddenFromMonitoring";
import { isIos } from "../device/platform/platform";
import { useTranslation } from "../foundation/texts/texts";
import { useCustomBack } from "./leaveVerification";

/** A plain keyboard. Android's has no suggestions, and doesn't remember what is typed. */
export const textInputKeyboardType = isIos ? "ascii-capable" : "visible-password";

type PressButton = (() => void) | null;

/** `NextButton` sets this, so that the step's last field can press it. */
export const PressButtonContext = createContext<RefObject<PressButton>>({ current: null });

/** Returns the `onSubmitEditing` of a step's last field, which continues as the button does. */
export function useSubmitStep() {
  const pressButton = use(PressButtonContext);
  return () => pressButton.current?.();
}

type Props = {
  title: string;
  subText: string;
  children: ReactNode;
  /** The `NextButton`, with any messages above it. */
  button: ReactNode;
  /** Slides in below the button. */
  picker?: ReactNode;
  headerTitle?: string;
  /** Shows a cross without a title instead of the back arrow. */
  hasCloseIcon?: boolean;
  /** Called instead of going back. */
  onCloseIconPress?: () => void;
};

export function KycStepContainer({
  title,
  subText,
  children,
  button,
  picker,
  headerTitle,
  hasCloseIcon = false,
  onCloseIconPress,
}: Props) {
  const { t } = useTranslation("kyc");
  useCustomBack(onCloseIconPress);
  const pressButton = useRef<PressButton>(null);
  return (
    <KeyboardAvoidingViewNoAnimation behavior="padding" style={common.flex}>
      <PressButtonContext value={pressButton}>
        <ScrollableScreen
          screenProps={{ edges: ["top", "right", "bottom", "left"] }}
          screenNavBarProps={{
            title: headerTitle ?? t("verify_identity"),
            showNavbarTitle: !hasCloseIcon,
            closeIconMode: hasCloseIcon ? "close" : "back",
            onClose: onCloseIconPress,
          }}
          footer={
            <>
              <Box gap="s8" padding="s16">
                {button}
              </Box>
              {picker}
            </>
          }
        >
          <View style={styles.content}>
            <Introduction title={title} text={subText} />
            <View {...hiddenFromMonitoring}>{children}</View>
          </View>
        </ScrollableScreen>
      </PressButtonContext>
    </KeyboardAvoidingViewNoAnimation>
  );
}

const styles = StyleSheet.create({
  // Room for the last field's error message, which would be hidden by the button.
  content: { paddingBottom: 24 },
});
