import { useEffect, useEffectEvent } from "react";
import { Box } from "../../../design/primitives/Box";
import { Button } from "../../../design/primitives/Button";
import { Text } from "../../../design/primitives/Text";
import { AnalyticsEvent } from "../../../foundation/analytics/events";
import KivoAnalytics from "../../../foundation/analytics/KivoAnalytics";
import { runAfterInteractions } from "../../../foundation/effects/scheduling";
import { useTranslation } from "../../../foundation/texts/texts";
import { useWithLimits } from "../../../frame/pressActions";
import { NoAnswer } from "../NoAnswer";
import type { JudgedAmount } from "./useJudgedAmount";

function useErrorReport(hasError: boolean, validation: JudgedAmount["validation"]) {
  const report = useEffectEvent(() => {
    const error = validation?.errors?.[0];
    if (!error) return;
    const { code, key } = error;
    runAfterInteractions(() =>
      KivoAnalytics.trackEvent(AnalyticsEvent.PRE_SUBMIT_ERRORS, { errorCode: code, errorKey: key }),
    );
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: each answer with an error is reported
  useEffect(() => {
    if (hasError) report();
  }, [hasError, validation]);
}

type Props = { judged: JudgedAmount; amount: number; onAdd: () => void };

/** Adds the amount once the service has judged it, or says why it can't be played. */
export function AddAmount({ judged, amount, onAdd }: Props) {
  const { t } = useTranslation("common");
  const { judgement, validEntry, errorMessage, hasBalance, validation } = judged;
  const hasError = amount > 0 && judgement === "answered" && !!errorMessage;
  useErrorReport(hasError, validation);
  const { withLimits, isReadingLimits } = useWithLimits();
  return (
    <Box height={76} justifyContent="center" paddingHorizontal="s16">
      {hasError ? (
        <Text role="alert" variant="bodySmall" color="red" textAlign="center">
          {errorMessage}
        </Text>
      ) : judgement === "failed" ? (
        <NoAnswer retry={judged.askAgain} />
      ) : (
        <Button
          hierarchy="primary"
          size="l"
          testID="addEntryAmountBtn"
          label={t("add_entry_amount")}
          loading={judgement === "asked" || judgement === "hanging" || isReadingLimits}
          disabled={judgement !== "answered" || !validEntry || !hasBalance}
          onPress={() => withLimits(onAdd)}
        />
      )}
    </Box>
  );
}
