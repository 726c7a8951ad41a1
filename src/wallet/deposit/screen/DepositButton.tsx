import { LayoutAnimation } from "react-native";
import { Button } from "../../../design/primitives/Button";
import { AnalyticsEvent } from "../../../foundation/analytics/events";
import KivoAnalytics from "../../../foundation/analytics/KivoAnalytics";
import { runAfterInteractions } from "../../../foundation/effects/scheduling";
import { toLocaleCurrency } from "../../../foundation/money/toLocaleCurrency";
import { useTranslation } from "../../../foundation/texts/texts";
import { useWithLimits } from "../../../frame/useWithLimits";
import { useActiveWallet } from "../../../session/wallet/useActiveWallet";
import type { MethodRow } from "./methodRows";
import { useDepositButtonNavigation } from "./useDepositButtonNavigation";

type Props = {
  /** The amount is still being typed, and the methods are hidden. */
  isEditing: boolean;
  setIsEditing: (isEditing: boolean) => void;
  errorMessage: string;
  /** As it was typed. */
  selectedAmount: string;
  /** Unknown until the service has answered. */
  hasMadeFirstDeposit?: boolean;
  selected?: MethodRow;
  /** The user may pay with a new card alone, and chooses no method. */
  forceDepositWithDebitCard?: boolean;
};

/** Goes on from the amount to the methods, and from there to the payment. */
export function DepositButton({
  isEditing,
  setIsEditing,
  errorMessage,
  selectedAmount,
  hasMadeFirstDeposit = false,
  selected,
  forceDepositWithDebitCard = false,
}: Props) {
  const { t } = useTranslation("wallet");
  const { activeWalletProductName } = useActiveWallet();
  const { withLimits, isReadingLimits } = useWithLimits();
  const { pay, isReading } = useDepositButtonNavigation({ selectedAmount, selected, forceDepositWithDebitCard });

  const stopEditing = () => {
    LayoutAnimation.configureNext(LayoutAnimation.Presets.easeInEaseOut);
    setIsEditing(false);
  };
  const submit = () => {
    const details = {
      amount: selectedAmount,
      method: selected?.option.name,
      kycCTADebitOnly: forceDepositWithDebitCard,
    };
    if (!hasMadeFirstDeposit) KivoAnalytics.trackProductEvent(AnalyticsEvent.FTD_SUBMIT, details);
    KivoAnalytics.trackProductEvent(AnalyticsEvent.DEPOSIT_SUBMIT, details);
    pay();
    // Where no method is chosen, the amount stays in front: the same press must be possible again.
    if (!forceDepositWithDebitCard) runAfterInteractions(stopEditing);
  };
  const showMethods = () => {
    KivoAnalytics.trackProductEvent(AnalyticsEvent.DEPOSIT_SUBMIT_EDIT);
    stopEditing();
  };

  function findLabel() {
    if (forceDepositWithDebitCard) return t("deposit_with_debit");
    if (isEditing) return t("deposit_button_label_editing");
    if (selected?.savedMethod?.is_expired) return t("deposit_button_label_expired");
    return t("deposit_button_label", { selectedAmount: toLocaleCurrency(selectedAmount), activeWalletProductName });
  }
  return (
    <Button
      hierarchy="primary"
      size="l"
      label={findLabel()}
      disabled={isEditing ? !!errorMessage || Number(selectedAmount) === 0 : !selected}
      loading={isReadingLimits || isReading}
      onPress={() => withLimits(forceDepositWithDebitCard || !isEditing ? submit : showMethods)}
    />
  );
}
