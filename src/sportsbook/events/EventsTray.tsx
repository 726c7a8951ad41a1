import { FlashList } from "@shopify/flash-list";
import { Box } from "../../design/primitives/Box";
import { designSystem } from "../../design/tokens/designSystem";
import { showScrollIndicator } from "../../device/platform/platform";
import type { SbkEvent } from "../../sports/sportsbook/events";
import { EventCard } from "./EventCard";
import { getEventKey } from "./getEventKey";
import { useOpenEvent } from "./useOpenEvent";

const Gap = () => <Box width={12} />;

/** A horizontal list of event cards. A press opens the event. */
export function EventsTray({ events }: { events: readonly SbkEvent[] }) {
  const openEvent = useOpenEvent();
  return (
    <FlashList
      horizontal
      data={events}
      keyExtractor={getEventKey}
      renderItem={({ item, index }) => <EventCard event={item} navigateToEvent={openEvent} testID={String(index)} />}
      ItemSeparatorComponent={Gap}
      showsHorizontalScrollIndicator={showScrollIndicator}
      style={{ backgroundColor: designSystem.colors.gray8 }}
      contentContainerStyle={{ paddingHorizontal: 16 }}
    />
  );
}
