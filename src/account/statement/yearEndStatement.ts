import { useQuery } from "@tanstack/react-query";
import { StatementSchema } from "../../foundation/answers/transactions";
import { path } from "../../foundation/rest/fields";
import { createJurisdictionHeaders } from "../../foundation/rest/headers";
import { morvane } from "../../foundation/rest/morvane";
import type { Shaped } from "../../foundation/rest/shape";

export type YearEndStatement = Shaped<typeof StatementSchema>["data"];

const getYearEndStatement = async () =>
  (await morvane.get(path`/auth/wallet/year-end-statement`, StatementSchema)).data;

/** That of the product being played. */
export const useYearEndStatement = () =>
  useQuery({
    queryKey: ["year-end-statement", createJurisdictionHeaders().JURISDICTION],
    queryFn: getYearEndStatement,
  });
