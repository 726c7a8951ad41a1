import { useSbkBetSlipStore } from "../betslip/betSlipStore";
import { useMarketCacheStore } from "../markets/marketCache";
import type { AlternateMarkets } from "./alternateLines/AlternateMarketsModal";
import { showAlternateMarketsModal } from "./alternateMarkets";
import { MAX_NUM_OPTIONS } from "./OptionGridLayout";

type Request = Omit<AlternateMarkets, "selectedMarket">;

/** Which of a market's lines a card shows: that of the newest selection among them, else the main one. */
export function useMarketLineSelection({ eventId, markets, sortOptions, marketAppendTeamName }: Request) {
  const chosenId = useSbkBetSlipStore(({ selectionOrder, selections }) =>
    selectionOrder
      .map((selectionId) => selections[selectionId]?.marketId)
      .filter((marketId) => markets.some(({ id }) => id === marketId))
      .at(-1),
  );
  const mainId = useMarketCacheStore(
    (cache) => markets.find(({ id, is_main_line }) => cache.markets.get(id)?.isMainLine ?? is_main_line)?.id,
  );
  const selectedMarket = markets.find(({ id }) => id === (chosenId ?? mainId)) ?? markets[0];
  return {
    selectedMarket,
    hasAlternateMarkets: markets.length > 1,
    hasAdditionalOptions: (markets[0]?.options.length ?? 0) > MAX_NUM_OPTIONS,
    showAlternateMarkets: () =>
      showAlternateMarketsModal({ eventId, selectedMarket, markets, sortOptions, marketAppendTeamName }),
  };
}
