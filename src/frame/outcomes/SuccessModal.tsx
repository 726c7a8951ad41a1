import { type RouteProp, useNavigation, useRoute } from "@react-navigation/native";
import { Box } from "../../design/primitives/Box";
import { Button } from "../../design/primitives/Button";
import type { Routes } from "../navigation/routes";
import { OutcomeView } from "../OutcomeView";
import { SuccessIcon } from "../outcomeIcons";
import { usePreventAndroidBackNavigation } from "../preventLeaving";
import { useAcknowledgeOutcomes } from "../useAcknowledgeOutcomes";

export default function SuccessModal() {
  usePreventAndroidBackNavigation();
  const { goBack } = useNavigation();
  const { params = {} } = useRoute<RouteProp<Routes, "SuccessModal">>();
  const { title, subtitle, primaryButton = "", secondaryButton, handleSecondaryPress = goBack } = params;
  useAcknowledgeOutcomes(params.notices);
  const closeAndContinue = () => {
    // `handlePress` may open a screen, which belongs above the previous one.
    goBack();
    params.handlePress?.();
  };
  return (
    <OutcomeView
      navBar={{ closeIconMode: params.closeIconMode ?? "close", onClose: params.closeIconHandlePress }}
      icon={<SuccessIcon />}
      title={title}
      subtitle={subtitle}
      buttons={
        <Box gap="s12">
          <Button size="l" hierarchy="primary" label={primaryButton} onPress={closeAndContinue} />
          {/* "danger" only gives the design's red label. The second choice does no harm. */}
          {secondaryButton ? (
            <Button size="l" variant="danger" label={secondaryButton} onPress={() => handleSecondaryPress()} />
          ) : null}
        </Box>
      }
    />
  );
}
