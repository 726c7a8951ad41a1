import { useNavigation } from "@react-navigation/native";
import { ClockIcon } from "../../design/icons/ClockIcon";
import { ChevronDownIcon } from "../../design/icons/chevronIcons";
import { AlertCircleIcon } from "../../design/icons/warningIcons";
import { Badge } from "../../design/primitives/Badge";
import { Box, Row, TouchableBox } from "../../design/primitives/Box";
import { linkProps } from "../../design/primitives/linkProps";
import { Text } from "../../design/primitives/Text";
import { LineSeparator } from "../../design/screen/LineSeparator";
import { formatMoment } from "../../foundation/formatting/formatting";
import { toLocaleCurrency } from "../../foundation/money/money";
import { useTranslation } from "../../foundation/texts/texts";
import {
  isFailedTransaction,
  isPendingTransaction,
  type TransactionActivityRow,
  TransactionTypes,
} from "../../wallet/history/transactionActivity";
import { findPaymentMethod } from "../../wallet/methods/paymentMethods";
import { PaymentMethodTypes } from "../../wallet/methods/paymentMethodTypes";
import { getActionTranslation } from "../transaction/formatTransaction";

const badgeText = { color: "gray8", lineHeight: 20 } as const;

function StatusBadge({ transaction: { status, failed_reason } }: { transaction: TransactionActivityRow }) {
  const { t } = useTranslation("wallet");
  if (isFailedTransaction(status)) {
    const label = failed_reason === "payment_incomplete" ? t("incomplete") : t("failed");
    return (
      <Badge
        testID="txnFailedBadge"
        type="error"
        label={label.toUpperCase()}
        leftIcon={<AlertCircleIcon />}
        textProps={badgeText}
      />
    );
  }
  return isPendingTransaction(status) ? (
    <Badge type="info" label={t("pending").toUpperCase()} leftIcon={<ClockIcon />} textProps={badgeText} />
  ) : null;
}

const failureReasons: Record<string, string | undefined> = {
  account_already_used: "Paypal linked to another user",
  wrong_account: "Cannot add multiple paypal accts",
};

/** Returns a transaction's second line: why it failed, or where the money came from or went to. */
export function getSubText(row: TransactionActivityRow) {
  const failureReason = failureReasons[row.failed_reason ?? ""];
  if (failureReason) return failureReason;
  const account = findPaymentMethod(row.payment_method)?.historyTexts?.describeInList?.(row);
  if (!account) return "";
  // With PayPal, the amount shows the direction of every transaction.
  const isPaypal = row.payment_method === PaymentMethodTypes.PaysafePaypal;
  const isDeposit = isPaypal ? row.amount >= 0 : row.action === TransactionTypes.DEPOSIT;
  const isWithdrawal = isPaypal ? row.amount < 0 : row.action === TransactionTypes.WITHDRAWAL;
  if (isDeposit) return `From ${account} to Kivo`;
  return isWithdrawal ? `To ${account} from Kivo` : "";
}

export function TransactionCard({ transaction }: { transaction: TransactionActivityRow }) {
  const navigation = useNavigation();
  const { user_wallet_id, action, status, amount, created_at } = transaction;
  const subText = getSubText(transaction);
  const hasFailed = isFailedTransaction(status);
  const sign = amount >= 0 ? "+ " : "- ";
  return (
    <TouchableBox
      testID="transactionCard"
      {...linkProps(`/account/transaction-details?userWalletId=${encodeURIComponent(user_wallet_id)}`)}
      onPress={() => navigation.navigate("TransactionDetails", { userWalletId: user_wallet_id })}
    >
      <Row alignItems="center" justifyContent="space-between" gap="s12" paddingVertical="s12">
        <Box flexShrink={1}>
          <Row flexWrap="wrap" alignItems="center" columnGap="s8" minHeight={24}>
            <Text variant="labelMedium" color="gray2">
              {formatMoment(new Date(created_at))}
            </Text>
            <StatusBadge transaction={transaction} />
          </Row>
          <Text testID="txnType">{getActionTranslation(action)}</Text>
          {subText ? (
            <Text testID="txnCardSubText" variant="bodySmall" color="gray3">
              {subText}
            </Text>
          ) : null}
        </Box>
        <Row alignItems="center">
          <Text
            color={hasFailed ? "gray2" : undefined}
            textDecorationLine={hasFailed ? "line-through" : undefined}
          >{`${hasFailed ? "" : sign}${toLocaleCurrency(Math.abs(amount))}`}</Text>
          <ChevronDownIcon style={pointingRight} />
        </Row>
      </Row>
      <LineSeparator />
    </TouchableBox>
  );
}

const pointingRight = { transform: [{ rotate: "-90deg" }] };
