import { useEffect } from "react";
import { graphqlClient } from "../../../foundation/graphql/FantasyGraphqlClientProvider";
import { useFetchOnReconnect } from "../../../foundation/graphql/queries";
import { productFlag } from "../../../session/state/flagsAndSettings";
import { useJurisdictionStore } from "../../../session/state/jurisdictionStore";
import { sortProjections } from "../../../sports/fantasy/projectionTypes";
import { type EventV2, eventUtils } from "../../events/events";
import { gameUtils } from "../../events/gameUtils";
import type { PlayerCardData } from "../../events/playerDetails";
import { UpcomingEventsInfoDocument, type UpcomingEventsInfoQuery } from "../../graphql/documents";
import { useLiveEventsPropsUpdate } from "../../liveProjections/liveProjections";
import { receiveProjections } from "../../liveProjections/receiveProjections";
import { allPlayerPropsSelector, playerPropsSelector, usePlayerProjections } from "../../projections/playerProps";

const POLL_PERIOD = 7000;

async function fetchProjections(eventId: string) {
  const { data } = await graphqlClient
    .getState()
    .query<UpcomingEventsInfoQuery>(UpcomingEventsInfoDocument, { ids: [eventId] }, { requestPolicy: "network-only" })
    .toPromise();
  const events: EventV2[] | null | undefined = data?.getUpcomingEventsByIdsV2;
  if (events) receiveProjections({ events });
}

/** Returns the card's sorted lines and keeps them up to date. Suspended ones are included only in a live game. */
export function useCardProjections({ event, player }: Pick<PlayerCardData, "event" | "player">) {
  const isLive = gameUtils.isLive(event);
  const isPushed = useJurisdictionStore(productFlag("enable_live_market_websockets", true));
  const isPolled = isLive && !isPushed;
  useEffect(() => {
    if (!isPolled) return;
    const timer = setInterval(() => void fetchProjections(event.id), POLL_PERIOD);
    return () => clearInterval(timer);
  }, [isPolled, event.id]);
  useLiveEventsPropsUpdate({ events: [event] });
  useFetchOnReconnect(() => fetchProjections(event.id));

  const listed = eventUtils.getAllPlayers(event).find(({ id }) => id === player.id);
  const fetchedProjections = { eventId: event.id, projections: listed?.projections ?? player.projections };
  const selector = isLive ? allPlayerPropsSelector : playerPropsSelector;
  return [...usePlayerProjections(selector(player.id, fetchedProjections))].sort(sortProjections);
}
