import { useQuery } from "@tanstack/react-query";
import { useShallow } from "zustand/react/shallow";
import { path } from "../../foundation/rest/fields";
import { morvane } from "../../foundation/rest/morvane";
import { number, record } from "../../foundation/rest/shape";
import { useSbkBetSlipStore } from "../betslip/betSlipStore";
import { getComboSelections } from "../betslip/calculations";
import type { SbkBetSlipState } from "../betslip/slip";
import { BetIds } from "../betslip/vocabulary";

type Markets = { market_ids: readonly string[] };

export const betStakeLimitKeys = {
  all: ["bet-stake-limit"],
  bet: (markets: Markets) => ["bet-stake-limit", markets],
};

const StakeLimitSchema = record({ data: record({ limit: number }) });

const getBetStakeLimit = async ({ market_ids }: Markets) =>
  StakeLimitSchema(await morvane.get(path`/auth/bet-stake-limit`, { query: { market_ids: market_ids.join(",") } }));

const marketIdsSelector = (betId: string | null) => (state: SbkBetSlipState) => {
  if (betId === BetIds.COMBO)
    return getComboSelections(state)
      .map(({ marketId }) => marketId)
      .sort();
  const selection = betId ? state.selections[betId] : undefined;
  return selection ? [selection.marketId] : [];
};

/** The most that the bet's markets take, in dollars. Only who has it `enabled` asks; others see what was answered. */
export function useBetStakeLimit(betId: string | null, { enabled = false } = {}) {
  const market_ids = useSbkBetSlipStore(useShallow(marketIdsSelector(betId)));
  return useQuery({
    queryKey: betStakeLimitKeys.bet({ market_ids }),
    queryFn: () => getBetStakeLimit({ market_ids }),
    enabled: enabled && market_ids.length > 0,
    select: ({ data }) => data.limit,
  });
}
