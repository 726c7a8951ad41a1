import { Row } from "../../design/primitives/Box";
import { Button } from "../../design/primitives/Button";
import { isSmallScreen } from "../../design/screen/isSmallScreen";
import { AnalyticsEvent } from "../../foundation/analytics/events";
import KivoAnalytics from "../../foundation/analytics/KivoAnalytics";
import { toLocaleCurrency } from "../../foundation/money/toLocaleCurrency";
import type { JurisdictionSettings } from "../../session/state/jurisdictionStore";

/** The state's amounts: `useJurisdictionStore(quickDepositAmounts)`. */
export const quickDepositAmounts = ({ jurisdictionSettings }: { jurisdictionSettings?: JurisdictionSettings }) =>
  jurisdictionSettings?.globalSettings?.keyValuePairs.QuickDepositButtonsFantasy;

type Props = {
  /** The amount as text. */
  selectedValue: string;
  setInputValue: (amount: string) => void;
  quickDepositValues?: Record<string, string>;
};

/** Amounts that take the place of the typed one with one press. What is no amount is left out. */
export function QuickDepositButtonsSection({ selectedValue, setInputValue, quickDepositValues }: Props) {
  if (!quickDepositValues) return null;
  const choose = (amount: string) => {
    KivoAnalytics.trackProductEvent(AnalyticsEvent.DEPOSIT_QUICKBUTTON, { amount });
    setInputValue(amount);
  };
  const amounts = Object.values(quickDepositValues).filter((text) => Number(text) > 0);
  return (
    <Row alignSelf="stretch" justifyContent="space-evenly" flexWrap="wrap" gap="s8" paddingHorizontal="s16">
      {amounts.map((amount) => (
        <Button
          key={amount}
          shape="pill"
          size={isSmallScreen ? "s" : "m"}
          label={`+${toLocaleCurrency(amount)}`}
          active={amount === selectedValue}
          onPress={() => choose(amount)}
        />
      ))}
    </Row>
  );
}
