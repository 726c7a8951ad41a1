import { Row } from "../../design/primitives/Box";
import { Text } from "../../design/primitives/Text";
import { LineSeparator } from "../../design/screen/LineSeparator";
import { formatDay } from "../../foundation/formatting/moments";
import { toLocaleCurrency } from "../../foundation/money/toLocaleCurrency";
import { useTranslation } from "../../foundation/texts/texts";

const COOLDOWN_DAYS = 30;

/** The day on which a change takes effect. */
function getActiveDateText(isImmediate: boolean) {
  const day = new Date();
  if (!isImmediate) day.setDate(day.getDate() + COOLDOWN_DAYS);
  return formatDay(day);
}

const InfoRow = ({ label, value }: { label: string; value: string }) => (
  <Row justifyContent="space-between" gap="s16" paddingVertical="s16">
    <Text flexShrink={1}>{label}</Text>
    <Text flexShrink={1} fontWeight="bold" textAlign="right">
      {value}
    </Text>
  </Row>
);

type InfoProps = { oldAmount: number; newAmount: number; durationTextLower: string; isImmediate: boolean };

function LimitEditConfirmationInfo({ oldAmount, newAmount, durationTextLower: duration, isImmediate }: InfoProps) {
  const { t } = useTranslation("rg");
  return (
    <>
      <Text color="gray2" textAlign="center">
        {t(isImmediate ? "limit_immediate_activation_info" : "limit_cooldown_info")}
      </Text>
      <InfoRow label={t("old_duration_limit", { duration })} value={toLocaleCurrency(oldAmount)} />
      <LineSeparator />
      <InfoRow
        label={t("new_duration_limit", { duration })}
        value={newAmount === 0 ? t("no_duration_limit", { duration }) : toLocaleCurrency(newAmount)}
      />
      <LineSeparator />
      <InfoRow label={t("active_date")} value={getActiveDateText(isImmediate)} />
    </>
  );
}

type Change = { oldAmount: number; newAmount: number; limitName: string };

/** What the sheet says that asks for the user's word. */
export function getConfirmDialogData({ oldAmount, newAmount, limitName }: Change) {
  const isDecrease = newAmount !== 0 && newAmount < oldAmount;
  const verb = newAmount === 0 ? "Remove" : isDecrease ? "Decrease" : "Increase";
  return {
    title: `${verb} ${limitName} limit`,
    description: (
      <LimitEditConfirmationInfo
        oldAmount={oldAmount}
        newAmount={newAmount}
        durationTextLower={limitName}
        // A first limit holds at once, too.
        isImmediate={isDecrease || oldAmount === 0}
      />
    ),
  };
}
