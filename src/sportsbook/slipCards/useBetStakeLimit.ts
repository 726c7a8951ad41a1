import { useQuery } from "@tanstack/react-query";
import { toFraction } from "../../foundation/money/money";
import { StakeLimitSchema } from "../../foundation/responses/bets";
import { path } from "../../foundation/rest/fields";
import { morvaneSportsbook } from "../../foundation/rest/morvane";

export const betStakeLimitKeys = {
  all: ["bet-stake-limit"],
  bet: (market_ids: string) => ["bet-stake-limit", { market_ids }],
};

const getBetStakeLimit = (market_ids: string) =>
  morvaneSportsbook.get(path`/auth/bet-stake-limit`, StakeLimitSchema, { query: { market_ids } });

/** The highest stake that these markets accept in one bet, in dollars. `market_ids` is a result of `marketsKeyOf`. */
export const useBetStakeLimit = (market_ids: string) =>
  useQuery({
    queryKey: betStakeLimitKeys.bet(market_ids),
    queryFn: () => getBetStakeLimit(market_ids),
    enabled: market_ids !== "",
    select: ({ data }) => toFraction(data.limit),
  });
