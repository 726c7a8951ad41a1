import { type RouteProp, useNavigation, useRoute } from "@react-navigation/native";
import { Box } from "../../design/primitives/Box";
import { Button } from "../../design/primitives/Button";
import { BottomBar } from "../../design/screen/BottomBar";
import { Screen } from "../../design/screen/Screen";
import { ScreenNavBar } from "../../design/screen/ScreenNavBar";
import type { Routes } from "../navigation/routes";
import { OutcomeMessage } from "../OutcomeMessage";
import { SuccessIcon } from "../SuccessIcon";
import { usePreventAndroidBackNavigation } from "../usePreventAndroidBackNavigation";

/** A success, with what can follow it. */
export default function SuccessModal() {
  usePreventAndroidBackNavigation();
  const { goBack } = useNavigation();
  const { params = {} } = useRoute<RouteProp<Routes, "SuccessModal">>();
  const { title, subtitle, primaryButton = "", secondaryButton, handleSecondaryPress = goBack } = params;
  const goOn = () => {
    // What follows opens over the screen below.
    goBack();
    params.handlePress?.();
  };
  return (
    <Screen edges={["top", "bottom"]}>
      <ScreenNavBar closeIconMode={params.closeIconMode ?? "close"} onClose={params.closeIconHandlePress} />
      <Box flex={1} paddingHorizontal="s16">
        <OutcomeMessage icon={<SuccessIcon />} title={title} subtitle={subtitle} />
        <BottomBar>
          <Box gap="s12" paddingBottom="s16">
            <Button size="l" hierarchy="primary" label={primaryButton} onPress={goOn} />
            {secondaryButton ? (
              <Button size="l" variant="danger" label={secondaryButton} onPress={() => handleSecondaryPress()} />
            ) : null}
          </Box>
        </BottomBar>
      </Box>
    </Screen>
  );
}
