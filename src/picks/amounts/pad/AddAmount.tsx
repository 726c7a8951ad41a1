import { useEffect, useEffectEvent } from "react";
import { Box } from "../../../design/primitives/Box";
import { Button } from "../../../design/primitives/Button";
import { Text } from "../../../design/primitives/Text";
import { AnalyticsEvent } from "../../../foundation/analytics/events";
import KivoAnalytics from "../../../foundation/analytics/KivoAnalytics";
import { runAfterInteractions } from "../../../foundation/effects/scheduling";
import { useTranslation } from "../../../foundation/texts/texts";
import { useLoadUserLimitsOnPress } from "../../../frame/pressActions";
import { type ValidatedAmount, ValidationFailed } from "../amountValidation";

function useErrorReport(hasError: boolean, validation: ValidatedAmount["serviceValidation"]) {
  const report = useEffectEvent(() => {
    const error = validation?.errors?.[0];
    if (!error) return;
    const { code, key } = error;
    runAfterInteractions(() =>
      KivoAnalytics.trackEvent(AnalyticsEvent.PRE_SUBMIT_ERRORS, { errorCode: code, errorKey: key }),
    );
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: each response with an error is reported
  useEffect(() => {
    if (hasError) report();
  }, [hasError, validation]);
}

type Props = { validated: ValidatedAmount; amount: number; onAdd: () => void };

export function AddAmount({ validated, amount, onAdd }: Props) {
  const { t } = useTranslation("common");
  const { validationState, retry, validEntry, errorMessage, hasBalance, serviceValidation } = validated;
  const hasError = amount > 0 && validationState === "validated" && !!errorMessage;
  useErrorReport(hasError, serviceValidation);
  const { runIfUserLimitsLoaded, isLoadingLimits } = useLoadUserLimitsOnPress();
  return (
    <Box height={76} justifyContent="center" paddingHorizontal="s16">
      {hasError ? (
        <Text role="alert" variant="bodySmall" color="red" textAlign="center">
          {errorMessage}
        </Text>
      ) : validationState === "failed" ? (
        <ValidationFailed retry={retry} />
      ) : (
        <Button
          hierarchy="primary"
          size="l"
          testID="addEntryAmountBtn"
          label={t("add_entry_amount")}
          loading={validationState === "pending" || validationState === "slow" || isLoadingLimits}
          disabled={validationState !== "validated" || !validEntry || !hasBalance}
          onPress={() => runIfUserLimitsLoaded(onAdd)}
        />
      )}
    </Box>
  );
}
