import { type SbkEvent, useEvent } from "../../sports/sportsbook/events";
import { MarketList, type MarketListProps } from "./MarketList";

type Props<Item> = Omit<MarketListProps<Item>, "readPage" | "isTabBarVisible"> & { event: SbkEvent };

/** What one tab of an event's page offers, below the page's header. */
export function EventMarketList<Item>({ event, ...list }: Props<Item>) {
  const { refetch } = useEvent(event.id, false);
  // A single category has no row of tabs.
  return <MarketList {...list} readPage={refetch} isTabBarVisible={event.market_categories.length > 1} />;
}
