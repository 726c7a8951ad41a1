import { replaceEqualDeep, useQuery } from "@tanstack/react-query";
import { createStore } from "zustand/vanilla";
import { toFraction } from "../../foundation/money/money";
import { StakeLimitSchema } from "../../foundation/responses/bets";
import { path } from "../../foundation/rest/fields";
import { morvaneSportsbook } from "../../foundation/rest/morvane";
import { queryClient } from "../../foundation/rest/queryClient";
import type { Infer } from "../../foundation/rest/schema";
import type { LimitUsage } from "../../responsible-gaming/allowances";
import { userLimitsKeys } from "../../session/account/userKeys";
import { getCachedUserLimits } from "../../session/account/userLimits";
import { getBalances, unloadedWallet, useActiveWalletStore } from "../../session/wallet/activeWallet";

/** The balances and limits that restrict the user's stakes, in dollars. */
export type StakeConstraints = {
  /** Infinite until the balances have been loaded. */
  walletCashBalance: number;
  walletKivoBucksBalance: number;
  /** The user's own limits, of all kinds. */
  limits: readonly LimitUsage[];
  /** The highest stakes that markets accept in one bet, by `marketsKeyOf`. Only those that have been loaded. */
  stakeLimits?: Readonly<Record<string, number>>;
};

export const betStakeLimitKeys = {
  all: ["bet-stake-limit"],
  bet: (market_ids: string) => ["bet-stake-limit", { market_ids }] as const,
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
  });

function getCachedStakeLimits() {
  const responses = queryClient.getQueriesData<StakeLimit>({ queryKey: betStakeLimitKeys.all });
  return Object.fromEntries(
    responses.flatMap(([queryKey, response]) => {
      const [, { market_ids }] = queryKey as ReturnType<typeof betStakeLimitKeys.bet>;
      return response ? [[market_ids, selectLimit(response)]] : [];
    }),
  );
}

function readStakeConstraints(): StakeConstraints {
  const { betting } = useActiveWalletStore.getState().wallets;
  const { realMoneyTotal, kivoBucks } = getBalances(betting);
  const isLoaded = betting !== unloadedWallet;
  return {
    walletCashBalance: isLoaded ? realMoneyTotal : Number.POSITIVE_INFINITY,
    walletKivoBucksBalance: isLoaded ? kivoBucks : Number.POSITIVE_INFINITY,
    limits: getCachedUserLimits(),
    stakeLimits: getCachedStakeLimits(),
  };
}

/** Follows the wallet and the cached limits. Its state is only a new object if a value has changed. */
export const stakeConstraints = createStore(readStakeConstraints);

const update = () =>
  stakeConstraints.setState((constraints) => replaceEqualDeep(constraints, readStakeConstraints()), /* replace */ true);
useActiveWalletStore.subscribe(update);
const [userLimitsKey] = userLimitsKeys.all;
const [stakeLimitsKey] = betStakeLimitKeys.all;
queryClient.getQueryCache().subscribe(({ query: { queryKey } }) => {
  if (queryKey[0] === userLimitsKey || queryKey[0] === stakeLimitsKey) update();
});
