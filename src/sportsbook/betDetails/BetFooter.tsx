import { Box, Row } from "../../design/primitives/Box";
import { Text } from "../../design/primitives/Text";
import { useTranslation } from "../../foundation/texts/texts";
import type { PlacedBet } from "../betslip/placedBets";

/** "03/26/2024, 11:00 PM". */
const formatDate = (time: number | undefined) =>
  time
    ? new Date(time).toLocaleString(undefined, {
        year: "numeric",
        month: "2-digit",
        day: "2-digit",
        hour: "numeric",
        minute: "2-digit",
      })
    : "--";

/** What support may ask about a bet. */
export function BetFooter({ bet }: { bet: PlacedBet }) {
  const { t } = useTranslation("bets");
  const rows = [
    { label: t("bet_id"), value: bet.id, testID: "bet-id" },
    { label: t("location"), value: bet.location },
    { label: t("placed"), value: formatDate(bet.created_at) },
    { label: t("settled"), value: formatDate(bet.settled_at) },
    { label: t("result"), value: bet.result === "PENDING" ? "--" : t(`bet_status:${bet.result}`) },
  ];
  return (
    <Box gap="s8">
      {rows.map(({ label, value, testID }) => (
        <Row key={label} justifyContent="space-between" gap="s16">
          <Text variant="bodySmall" color="gray3" textTransform="capitalize">{`${label}:`}</Text>
          <Text variant="bodySmall" color="gray3" flexShrink={1} testID={testID}>
            {value}
          </Text>
        </Row>
      ))}
    </Box>
  );
}
