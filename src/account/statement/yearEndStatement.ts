import { useQuery } from "@tanstack/react-query";
import { path } from "../../foundation/rest/fields";
import { createJurisdictionHeaders } from "../../foundation/rest/headers";
import { morvane } from "../../foundation/rest/morvane";
import { numeric, optional, orNull, record, type Shaped } from "../../foundation/rest/shape";

const count = optional(orNull(numeric));

/** Money in dollars. */
const StatementSchema = record({
  start_of_year_balance: count,
  end_of_year_balance: count,
  total_amount_deposited: count,
  total_amount_wagered: count,
  total_winnings: count,
  total_successful_withdrawals: count,
  number_of_wagers: count,
  winning_wagers_count: count,
});

export type YearEndStatement = Shaped<typeof StatementSchema>;

async function getYearEndStatement() {
  const { data } = await morvane.get<{ data: unknown }>(path`/auth/wallet/year-end-statement`);
  return StatementSchema(data);
}

/** That of the product being played. */
export const useYearEndStatement = () =>
  useQuery({
    queryKey: ["year-end-statement", createJurisdictionHeaders().JURISDICTION],
    queryFn: getYearEndStatement,
  });
