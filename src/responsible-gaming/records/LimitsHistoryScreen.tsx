import { ClockIcon } from "../../design/icons/ClockIcon";
import { WhenLoaded } from "../../design/loading/WhenLoaded";
import { Badge } from "../../design/primitives/Badge";
import { Box, Row } from "../../design/primitives/Box";
import { Text } from "../../design/primitives/Text";
import { LineSeparator } from "../../design/screen/LineSeparator";
import { ScrollableScreen } from "../../design/screen/ScrollableScreen";
import { formatMoment } from "../../foundation/formatting/formatting";
import { useTranslation } from "../../foundation/texts/texts";
import { commonStyles } from "../ActionItem";
import { NoActivityHistory } from "../NoActivityHistory";
import {
  getLimitHistoryDisplayAmount,
  getLimitHistoryTranslation,
  type LimitHistoryItem,
  usePersonLimitsHistory,
} from "./limitsHistory";

function LimitsHistoryCard({ limitHistoryItem: item }: { limitHistoryItem: LimitHistoryItem }) {
  const { t } = useTranslation("rg");
  const date = new Date(item.limit_goes_live_at || item.created_at);
  return (
    <Box marginBottom="s14">
      <Row alignItems="center">
        <Text variant="labelMedium" color="gray2" marginRight="s8">
          {formatMoment(date)}
        </Text>
        {item.confirmed_status === "PENDING" ? (
          <Badge
            type="info"
            label={t("pending").toUpperCase()}
            leftIcon={<ClockIcon />}
            textProps={{ color: "gray8", lineHeight: 20 }}
          />
        ) : null}
      </Row>
      <Row justifyContent="space-between" gap="s16" marginBottom="s14">
        <Text flexShrink={1}>{getLimitHistoryTranslation(item)}</Text>
        <Text>{getLimitHistoryDisplayAmount(item)}</Text>
      </Row>
      <LineSeparator />
    </Box>
  );
}

/** Lists the changes of limits, the time-outs and the exclusions. */
export default function LimitsHistoryScreen() {
  const { t } = useTranslation("rg");
  const query = usePersonLimitsHistory();
  return (
    <ScrollableScreen
      screenNavBarProps={{ title: t("limits_history") }}
      scrollViewProps={{ style: commonStyles.scrollView }}
    >
      <WhenLoaded
        query={query}
        isEmpty={(history) => history.length === 0}
        empty={<NoActivityHistory title={t("no_limits_history")} description={t("no_limits_history_description")} />}
      >
        {(history) =>
          history.map((item, index) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: one request can leave several records of the same moment
            <LimitsHistoryCard key={`${item.created_at} ${index}`} limitHistoryItem={item} />
          ))
        }
      </WhenLoaded>
    </ScrollableScreen>
  );
}
