import { useQuery } from "@tanstack/react-query";
import { WhenLoaded } from "../../design/loading/WhenLoaded";
import { Box, Row } from "../../design/primitives/Box";
import { Text } from "../../design/primitives/Text";
import { Introduction } from "../../design/screen/Introduction";
import { LineSeparator } from "../../design/screen/LineSeparator";
import { ScrollableScreen } from "../../design/screen/ScrollableScreen";
import { toLocaleCurrency } from "../../foundation/money/money";
import { StatementSchema } from "../../foundation/responses/transactions";
import { path } from "../../foundation/rest/fields";
import { createJurisdictionHeaders } from "../../foundation/rest/headers";
import { morvane } from "../../foundation/rest/morvane";
import type { Infer } from "../../foundation/rest/schema";
import { useTranslation } from "../../foundation/texts/texts";

/** The key of each label, the field of the response, and how to format it. */
const statementRows = [
  ["balance_beginning", "start_of_year_balance", toLocaleCurrency],
  ["balance_end", "end_of_year_balance", toLocaleCurrency],
  ["amount_deposited", "total_amount_deposited", toLocaleCurrency],
  ["amount_played", "total_amount_wagered", toLocaleCurrency],
  ["amount_won", "total_winnings", toLocaleCurrency],
  ["amount_withdrawn", "total_successful_withdrawals", toLocaleCurrency],
  ["total_number_of_bets", "number_of_wagers", String],
  ["total_number_of_bets_won", "winning_wagers_count", String],
] as const;

type YearEndStatement = Infer<typeof StatementSchema>["data"];

const getYearEndStatement = async () =>
  (await morvane.get(path`/auth/wallet/year-end-statement`, StatementSchema)).data;

/** Reads the active product's statement. */
export const useYearEndStatement = () =>
  useQuery({
    queryKey: ["year-end-statement", createJurisdictionHeaders().JURISDICTION],
    queryFn: getYearEndStatement,
  });

function YearEndStatementRows({ statement }: { statement?: YearEndStatement }) {
  const { t } = useTranslation("year_end_statement");
  return statementRows.map(([label, field, format]) => {
    const value = statement?.[field];
    return (
      <Box key={field}>
        <Row justifyContent="space-between" gap="s16" paddingVertical="s16">
          <Text variant="bodySmall" flexShrink={1}>
            {t(label)}
          </Text>
          <Text variant="bodySmall">{value === undefined ? "" : format(value)}</Text>
        </Row>
        <LineSeparator />
      </Box>
    );
  });
}

export default function YearEndStatementScreen() {
  const { t } = useTranslation("year_end_statement");
  const query = useYearEndStatement();
  return (
    <ScrollableScreen screenProps={{ edges: ["top", "bottom"] }} screenNavBarProps={{ title: t("year_end_statement") }}>
      <Introduction title={t("year_end_date_range")} />
      <WhenLoaded query={query} waiting={<YearEndStatementRows />}>
        {(statement) => <YearEndStatementRows statement={statement} />}
      </WhenLoaded>
      <Text variant="bodySmall" fontStyle="italic" color="gray3" paddingVertical="s16">
        {t("year_end_note")}
      </Text>
    </ScrollableScreen>
  );
}
