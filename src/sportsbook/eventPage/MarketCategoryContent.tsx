import { useIsFocused } from "@react-navigation/native";
import { memo } from "react";
import type { SbkEvent } from "../../sports/sportsbook/events";
import { MarketAccordionLayout } from "../accordions/MarketAccordionLayout";
import { useSubscribeEventOddsUpdate } from "../markets/subscriptions";
import { MicroMarketLayout } from "../microMarkets/MicroMarketLayout";
import { isMicroMarketCategory } from "../microMarkets/microMarketCache";
import { PlayerPropLayout } from "../playerProps/PlayerPropLayout";

type Props = { event: SbkEvent; marketCategoryId: string; marketCategoryType: string; tabKey: string };

/** One tab of an event's page. It follows its prices while it is in front. */
export const MarketCategoryContent = memo(function MarketCategoryContent({ marketCategoryType, ...tab }: Props) {
  const enabled = useIsFocused();
  useSubscribeEventOddsUpdate(tab.event.id, tab.marketCategoryId, enabled);
  if (marketCategoryType === "player_props") return <PlayerPropLayout {...tab} enabled={enabled} />;
  if (isMicroMarketCategory(marketCategoryType))
    return <MicroMarketLayout {...tab} marketCategoryType={marketCategoryType} enabled={enabled} />;
  return <MarketAccordionLayout {...tab} enabled={enabled} />;
});
