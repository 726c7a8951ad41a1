import { useQuery } from "@tanstack/react-query";
import { toFraction } from "../../foundation/money/money";
import { StakeLimitSchema } from "../../foundation/responses/bets";
import { path } from "../../foundation/rest/fields";
import { morvaneSportsbook } from "../../foundation/rest/morvane";
import { queryClient } from "../../foundation/rest/queryClient";
import type { Infer } from "../../foundation/rest/schema";
import type { LimitUsage } from "../../responsible-gaming/allowances";
import { getCachedUserLimits } from "../../session/account/userLimits";
import { getBalances, unloadedWallet, useActiveWalletStore } from "../../session/wallet/activeWallet";

/** The balances and limits that restrict the user's stakes, in dollars. */
export type StakeConstraints = {
  walletCashBalance: number;
  walletKivoBucksBalance: number;
  /** The user's own limits, of all kinds. */
  limits: readonly LimitUsage[];
};

/** Returns undefined until the balances have been loaded. */
export function getStakeConstraints(): StakeConstraints | undefined {
  const { betting } = useActiveWalletStore.getState().wallets;
  if (betting === unloadedWallet) return undefined;
  const { realMoneyTotal, kivoBucks } = getBalances(betting);
  return { walletCashBalance: realMoneyTotal, walletKivoBucksBalance: kivoBucks, limits: getCachedUserLimits() };
}

export const betStakeLimitKeys = {
  all: ["bet-stake-limit"],
  bet: (market_ids: string) => ["bet-stake-limit", { market_ids }],
};

type StakeLimit = Infer<typeof StakeLimitSchema>;

const getBetStakeLimit = (market_ids: string) =>
  morvaneSportsbook.get(path`/auth/bet-stake-limit`, StakeLimitSchema, { query: { market_ids } });

const selectLimit = ({ data }: StakeLimit) => toFraction(data.limit);

/** The highest stake that these markets accept in one bet, in dollars. `market_ids` is a result of `marketsKeyOf`. */
export const useBetStakeLimit = (market_ids: string) =>
  useQuery({
    queryKey: betStakeLimitKeys.bet(market_ids),
    queryFn: () => getBetStakeLimit(market_ids),
    enabled: market_ids !== "",
    select: selectLimit,
    // Only the limit of the bet that is being edited has a subscriber, but the slip checks all stakes.
    gcTime: Number.POSITIVE_INFINITY,
  });

/** Returns the same limit from the cache. */
export function getCachedStakeLimit(market_ids: string) {
  const response = queryClient.getQueryData<StakeLimit>(betStakeLimitKeys.bet(market_ids));
  return response && selectLimit(response);
}
