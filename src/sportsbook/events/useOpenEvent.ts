import { useNavigation } from "@react-navigation/native";
import { useCallback } from "react";
import { linkProps } from "../../design/primitives/linkProps";
import { GASbkEvents } from "../../foundation/analytics/GASbkEvents";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";
import type { SbkEvent } from "../../sports/sportsbook/events";
import { isSgpOffered } from "../eventHeader/sameGame";
import { prefetchEventPage } from "../markets/eventMarkets";

export const eventLinkProps = ({ id }: SbkEvent) => linkProps(`/sbk/event/${encodeURIComponent(id)}`);

/** Returns a function that opens an event's page. */
export function useOpenEvent() {
  const navigation = useNavigation();
  return useCallback(
    (event: SbkEvent) => {
      const { id: eventId, league, is_sgp_enabled } = event;
      GASbkEvents.clickEvent(eventId);
      void prefetchEventPage(event);
      const isSgpEnabled = is_sgp_enabled && isSgpOffered(useJurisdictionStore.getState()) === true;
      navigation.navigate("EventDetails", { eventId, leagueId: league?.id, isSgpEnabled });
    },
    [navigation],
  );
}
