import type { ReactNode } from "react";
import { Box } from "../design/primitives/Box";
import { Button } from "../design/primitives/Button";
import { Introduction } from "../design/screen/Introduction";
import { KeyboardAvoidingViewNoAnimation } from "../design/screen/KeyboardAvoidingViewNoAnimation";
import { ScrollableScreen } from "../design/screen/ScrollableScreen";
import { common } from "../design/tokens/common";
import { isIos } from "../device/platform/platform";

type Props = {
  screenTitle: string;
  title: string;
  subtitle: string;
  children: ReactNode;
  buttonLabel: string;
  isLoading?: boolean;
  isReady: boolean;
  onPress: () => void;
};

export const StepScreen = ({
  screenTitle,
  title,
  subtitle,
  children,
  buttonLabel,
  isLoading = false,
  isReady,
  onPress,
}: Props) => (
  <KeyboardAvoidingViewNoAnimation behavior={isIos ? "padding" : undefined} style={common.flex}>
    <ScrollableScreen
      screenProps={{ edges: ["top", "bottom"] }}
      screenNavBarProps={{ title: screenTitle }}
      footer={
        <Box padding="s16">
          <Button
            size="l"
            hierarchy="primary"
            label={buttonLabel}
            loading={isLoading}
            disabled={isLoading || !isReady}
            onPress={onPress}
          />
        </Box>
      }
    >
      <Introduction title={title} text={subtitle} />
      {children}
    </ScrollableScreen>
  </KeyboardAvoidingViewNoAnimation>
);
