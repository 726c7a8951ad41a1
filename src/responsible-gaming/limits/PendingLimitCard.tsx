import { useLayoutEffect } from "react";
import { StyleSheet } from "react-native";
import { Box, Row } from "../../design/primitives/Box";
import { Button } from "../../design/primitives/Button";
import { Text } from "../../design/primitives/Text";
import { designSystem } from "../../design/tokens/designSystem";
import { noteScreenChange } from "../../device/presses/screenChanges";
import { AnalyticsEvent } from "../../foundation/analytics/events";
import KivoAnalytics from "../../foundation/analytics/KivoAnalytics";
import { formatDay, formatHour } from "../../foundation/formatting/formatting";
import { toLocaleCurrency } from "../../foundation/money/money";
import { useTranslation } from "../../foundation/texts/texts";
import type { LimitDuration, LimitType } from "../../session/account/userLimits";
import { LIMIT_DURATION, limitDefinitions } from "../limitDefinitions";
import { useConfirmPendingLimits } from "./limitRequests";

export const joinWords = (...words: string[]) => words.filter(Boolean).join(" ");

function AmountRow({ label, amount, testID }: { label: string; amount: string; testID: string }) {
  return (
    <Row justifyContent="space-between" gap="s8" style={styles.amount}>
      <Text>{label}</Text>
      <Text fontWeight="600" testID={testID}>
        {amount}
      </Text>
    </Row>
  );
}

type PendingLimit = {
  /** Only changes that can be confirmed or cancelled have an id. */
  user_limit_id?: string | number;
  duration: LimitDuration | null;
  amount?: number;
  new_amount?: number | null;
  /** 0 if the service hasn't sent it. */
  limit_goes_live_at: number;
};

/** A change that isn't in force yet, with the buttons that confirm or cancel it. */
export function PendingLimitCard({ limit, type }: { limit: PendingLimit; type: LimitType }) {
  const { t } = useTranslation("rg");
  const { mutate, isPending, runningRequest } = useConfirmPendingLimits();
  const { user_limit_id: id, duration, amount, new_amount } = limit;
  const period = duration ? LIMIT_DURATION[duration] : "";
  const goesLiveAt = new Date(limit.limit_goes_live_at);
  const canDecide = id !== undefined && !isPending;
  // Called when the card disappears: the next one moves under the finger, so a second tap must be ignored.
  useLayoutEffect(() => () => noteScreenChange(), []);
  const title = joinWords(period, limitDefinitions[type].setting?.pendingName ?? "", "limit");
  const decide = (confirmation_action: "accept" | "reject") => {
    const isAccepted = confirmation_action === "accept";
    const event = isAccepted ? AnalyticsEvent.ACCEPT_PAYMENT_LIMIT : AnalyticsEvent.CANCEL_PAYMENT_LIMIT;
    KivoAnalytics.trackProductEvent(event, { type });
    if (id !== undefined) mutate({ user_limit_id: id, confirmation_action });
  };
  return (
    <Box
      role="group"
      aria-label={title}
      backgroundColor="gray6"
      borderRadius="r10"
      borderWidth={1}
      borderColor="gray4"
      style={styles.card}
    >
      <Text role="heading" fontSize={15} fontWeight="bold">
        {title}
      </Text>
      <AmountRow
        label={joinWords("Old", period.toLowerCase(), "limit")}
        amount={amount === undefined ? "" : toLocaleCurrency(amount)}
        testID="pendingOldLimitAmount"
      />
      <AmountRow
        label={joinWords("New", period.toLowerCase(), "limit")}
        amount={new_amount ? toLocaleCurrency(new_amount) : joinWords("No", period.toLowerCase(), "limit")}
        testID="pendingNewLimitAmount"
      />
      <Box paddingVertical="s16">
        {limit.limit_goes_live_at ? (
          <Text fontSize={13} lineHeight={20} color="gray3">
            {t("confirm_activation", { date: formatDay(goesLiveAt), time: formatHour(goesLiveAt) })}
          </Text>
        ) : null}
      </Box>
      <Row alignItems="center" gap="s16">
        <Button
          label={t("common:confirm")}
          hierarchy="primary"
          loading={runningRequest?.confirmation_action === "accept"}
          disabled={!canDecide || goesLiveAt.getTime() > Date.now()}
          disableContainerStyle={styles.disabled}
          onPress={() => decide("accept")}
          style={styles.confirm}
        />
        <Button
          flex
          label={t("common:cancel")}
          hierarchy="tertiary"
          loading={runningRequest?.confirmation_action === "reject"}
          disabled={!canDecide}
          onPress={() => decide("reject")}
        />
      </Row>
    </Box>
  );
}

const styles = StyleSheet.create({
  card: { paddingHorizontal: 20, paddingTop: 14, paddingBottom: 20, marginBottom: 32 },
  amount: { paddingVertical: 15, borderBottomWidth: 1, borderBottomColor: designSystem.colors.gray5 },
  confirm: { width: 174, flexShrink: 1 },
  disabled: { backgroundColor: designSystem.colors.gray5 },
});
