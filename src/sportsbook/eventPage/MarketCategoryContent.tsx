import { useIsFocused } from "@react-navigation/native";
import { memo } from "react";
import type { SbkEvent } from "../../sports/sportsbook/events";
import { MarketAccordionLayout } from "../accordions/MarketAccordionLayout";
import { useSubscribeEventOddsUpdate } from "../events/subscriptions";

type Props = { event: SbkEvent; marketCategoryId: string; marketCategoryType: string; tabKey: string };

/** One tab of an event's page. It follows its prices while it is in front. */
export const MarketCategoryContent = memo(function MarketCategoryContent({ marketCategoryType, ...tab }: Props) {
  const enabled = useIsFocused();
  useSubscribeEventOddsUpdate(tab.event.id, tab.marketCategoryId, enabled);
  return <MarketAccordionLayout {...tab} enabled={enabled} />;
});
