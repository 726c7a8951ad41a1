import { useQuery } from "@tanstack/react-query";
import { path } from "../../foundation/rest/fields";
import { createJurisdictionHeaders } from "../../foundation/rest/headers";
import { morvane } from "../../foundation/rest/morvane";
import { ifReadable, numeric, record, type Shaped } from "../../foundation/rest/shape";

const count = ifReadable(numeric);

/** Money in dollars. */
const SumsSchema = record({
  start_of_year_balance: count,
  end_of_year_balance: count,
  total_amount_deposited: count,
  total_amount_wagered: count,
  total_winnings: count,
  total_successful_withdrawals: count,
  number_of_wagers: count,
  winning_wagers_count: count,
});

export type YearEndStatement = Shaped<typeof SumsSchema>;

export const StatementSchema = record({ data: SumsSchema });

const getYearEndStatement = async () =>
  (await morvane.get(path`/auth/wallet/year-end-statement`, StatementSchema)).data;

/** That of the product being played. */
export const useYearEndStatement = () =>
  useQuery({
    queryKey: ["year-end-statement", createJurisdictionHeaders().JURISDICTION],
    queryFn: getYearEndStatement,
  });
