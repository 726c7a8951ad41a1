import { type RouteProp, useFocusEffect, useNavigation, useRoute } from "@react-navigation/native";
import { useCallback } from "react";
import { Box } from "../../design/primitives/Box";
import { Button } from "../../design/primitives/Button";
import { Text } from "../../design/primitives/Text";
import { backButton } from "../../device/backButton/backButton";
import { useTranslation } from "../../foundation/texts/texts";
import type { Routes } from "../navigation/routes";
import { OutcomeView } from "../OutcomeView";
import { ErrorIcon } from "../outcomeIcons";
import { useAcknowledgeOutcomes } from "../useAcknowledgeOutcomes";

export default function ErrorModal() {
  const { t } = useTranslation("common");
  const { goBack } = useNavigation();
  const { params = {} } = useRoute<RouteProp<Routes, "ErrorModal">>();
  const {
    title,
    subtitle,
    primaryButton = "",
    showPrimaryButton = primaryButton !== "",
    handlePress = goBack,
    secondaryButton = t("dismiss"),
    showSecondaryButton = true,
    handleSecondaryButtonPress = goBack,
    footer,
    closeIconMode = "close",
    closeIconHandlePress,
    notices,
    ...otherNavBarProps
  } = params;
  useAcknowledgeOutcomes(notices);
  const closeByBackButton = useCallback(() => {
    if (!closeIconHandlePress || closeIconMode === "none") return;
    return backButton.onPress(() => closeIconHandlePress());
  }, [closeIconHandlePress, closeIconMode]);
  useFocusEffect(closeByBackButton);
  return (
    <OutcomeView
      navBar={{ title, closeIconMode, onClose: closeIconHandlePress, ...otherNavBarProps }}
      icon={<ErrorIcon />}
      title={title}
      subtitle={subtitle}
      buttons={
        <>
          {showPrimaryButton ? (
            <Button size="l" hierarchy="primary" label={primaryButton} onPress={() => handlePress()} />
          ) : null}
          {showSecondaryButton ? (
            <Button
              size="l"
              hierarchy="tertiary"
              analyticsTag={secondaryButton}
              label={
                <Text variant="titleMedium" textAlign="center">
                  {secondaryButton}
                </Text>
              }
              onPress={() => handleSecondaryButtonPress()}
            />
          ) : null}
          {footer ? <Box alignItems="center">{footer}</Box> : null}
        </>
      }
    />
  );
}
