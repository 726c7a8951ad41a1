import { useState } from "react";
import { ErrorMessagePayment, LargeAmount } from "../../design/inputs/LargeAmount";
import { NumberPad } from "../../design/inputs/NumberPad";
import { useCurrencyNumberPad } from "../../design/inputs/useNumberPad";
import { Box } from "../../design/primitives/Box";
import { Button } from "../../design/primitives/Button";
import { Text } from "../../design/primitives/Text";
import { Touchable } from "../../design/primitives/Touchable";
import { CenteredContent } from "../../design/screen/CenteredContent";
import { MinHeightScreen } from "../../design/screen/MinHeightScreen";
import { PadColumn } from "../../design/screen/PadColumn";
import { ScreenNavBar } from "../../design/screen/ScreenNavBar";
import { AnalyticsEvent } from "../../foundation/analytics/events";
import KivoAnalytics from "../../foundation/analytics/KivoAnalytics";
import { useTranslation } from "../../foundation/texts/texts";

type Props = {
  title: string;
  buttonLabel: string;
  handleButtonPress: (amount: number) => void;
  /** True while a request is running. */
  isButtonDisabled?: boolean;
  /** The current limit. */
  initialValue?: number;
  /** Returns why an amount can't be the limit. */
  errorMessageHandler?: (amount: number) => string | undefined;
  /** Called with 0. Absent where there is no limit to remove. */
  handleRemovePress?: (amount: number) => void;
};

/** The screen on which a limit's amount is typed. */
export function LimitsModal({
  title,
  buttonLabel,
  handleButtonPress,
  isButtonDisabled = false,
  initialValue,
  errorMessageHandler,
  handleRemovePress,
}: Props) {
  const { t } = useTranslation("rg");
  const [startingAmount, setStartingAmount] = useState(initialValue);
  const { number: amount, displayValue, pristine, ...keys } = useCurrencyNumberPad(startingAmount);
  // The current limit may load while the user is typing another one, which must stay.
  if (pristine && startingAmount !== initialValue) setStartingAmount(initialValue);
  const errorMessage = errorMessageHandler?.(amount);
  const reportAbort = () => KivoAnalytics.trackProductEvent(AnalyticsEvent.AMOUNT_ABORT, { screen_title: title });
  return (
    <MinHeightScreen edges={["top", "bottom"]}>
      <ScreenNavBar title={title} closeIconMode="close" handlePressTracking={reportAbort} />
      <PadColumn>
        <CenteredContent>
          <LargeAmount sign="small" displayValue={displayValue} />
          {handleRemovePress ? (
            <Touchable role="button" hitSlop={12} disabled={isButtonDisabled} onPress={() => handleRemovePress(0)}>
              <Text color="red" textDecorationLine="underline">
                {t("remove_limit")}
              </Text>
            </Touchable>
          ) : null}
        </CenteredContent>
        <NumberPad
          {...keys}
          relativePosition
          hasBottomSafeArea={false}
          toolbar={
            <Box gap="s8" padding="s16">
              <ErrorMessagePayment errorMessage={errorMessage ?? ""} />
              <Button
                size="l"
                hierarchy="primary"
                label={buttonLabel}
                loading={isButtonDisabled}
                disabled={amount === 0 || amount === initialValue || Boolean(errorMessage) || isButtonDisabled}
                onPress={() => handleButtonPress(amount)}
              />
            </Box>
          }
        />
      </PadColumn>
    </MinHeightScreen>
  );
}
