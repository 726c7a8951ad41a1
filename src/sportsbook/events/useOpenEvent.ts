import { useNavigation } from "@react-navigation/native";
import { useCallback } from "react";
import { linkTo } from "../../design/primitives/linkTo";
import { GASbkEvents } from "../../foundation/analytics/GASbkEvents";
import { productFlag } from "../../session/state/flagsAndTexts";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";
import type { SbkEvent } from "../../sports/sportsbook/events";
import { readEventAhead } from "../markets/eventMarkets";

export const linkToEvent = ({ id }: SbkEvent) => linkTo(`/sbk/event/${encodeURIComponent(id)}`);

/** Gives what a press on an event does: it opens the event's own page. */
export function useOpenEvent() {
  const navigation = useNavigation();
  return useCallback(
    (event: SbkEvent) => {
      const { id: eventId, league, is_sgp_enabled } = event;
      GASbkEvents.clickEvent(eventId);
      void readEventAhead(event);
      const isSgpEnabled = is_sgp_enabled && productFlag("sgp_enabled")(useJurisdictionStore.getState());
      navigation.navigate("EventDetails", { eventId, leagueId: league?.id, isSgpEnabled });
    },
    [navigation],
  );
}
