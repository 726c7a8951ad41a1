import { useEffect, useEffectEvent } from "react";
import { graphqlClient } from "../../foundation/graphql/FantasyGraphqlClientProvider";
import { watchSubscription } from "../../foundation/graphql/queries";
import { rememberRequestTime, requestedAt } from "../../foundation/graphql/responseInfo";
import { useKeepSubscribed, useSource } from "../../foundation/ports";
import { useSubscribeEventsMatchUpdate } from "../../foundation/realtime/subscriptions";
import { useFreshData } from "../../foundation/realtime/useFreshData";
import { queryClient } from "../../foundation/rest/queryClient";
import { userSettings } from "../../session/account/userSettings";
import { productFlag } from "../../session/state/flagsAndSettings";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";
import { user } from "../../session/user/user";
import { eventKeys } from "../../sports/sportsbook/eventKeys";
import type { EventV2 } from "../events/events";
import { sportsbookIdOf, useArePeriodsPushed } from "../events/livePeriod";
import { NotifyOnMarketForEventsDocument, type NotifyOnMarketForEventsSubscription } from "../graphql/documents";
import { useStableIds } from "../projections/useStableIds";
import { receiveProjections } from "./receiveProjections";

type Events = readonly EventV2[] | null | undefined;

/** Stores the projections of events that a screen has fetched, and updates the slip. */
export function useUpdatePlayerStoreWithNewData(events: Events) {
  useKeepSubscribed(userSettings); // `receiveProjections` needs to know whether the user accepts all changes
  useEffect(() => {
    if (events) receiveProjections({ events });
  }, [events]);
}

const eventLists = new WeakMap<EventV2, EventV2[]>();

/** Wraps a single event in an array, always the same one for the same event, with the event's request time. */
export function toEventList(event: EventV2 | undefined) {
  if (!event) return undefined;
  const events = eventLists.get(event) ?? [event];
  eventLists.set(event, events);
  // `rememberRequestTime` stores the time for the value of each field, so the array is passed as a field.
  rememberRequestTime({ events }, requestedAt(event) ?? 0);
  return events;
}

type Options = {
  events: Events;
  /** Called when the subscription starts. Refetch the events, because they may have changed since they were fetched. */
  onSubscribed?: () => unknown;
};

/**
 * Subscribes to the projections of the events in progress, and to their periods and scores, which the sportsbook sends under its own
 * ids. Only the events in progress have updates, so also call `useFreshData(query, "live")` for the events.
 */
export function useLiveEventsPropsUpdate({ events, onSubscribed }: Options) {
  const isUser = !useSource(user, ({ guest }) => guest);
  const hasLiveProjections = useJurisdictionStore(productFlag("enable_live_market_websockets"));
  const eventsInProgress = (events ?? []).filter(({ status }) => status === "IN_PROGRESS");
  const eventIds = useStableIds(eventsInProgress.map(({ id }) => id));
  const sportsbookIds = useStableIds(eventsInProgress.map(sportsbookIdOf).filter(Boolean));
  useSubscribeEventsMatchUpdate(sportsbookIds, useArePeriodsPushed());
  useFreshData({
    refetch() {
      for (const id of sportsbookIds)
        void queryClient.invalidateQueries({ queryKey: eventKeys.inPicks(id) }, { cancelRefetch: false });
    },
  });

  useKeepSubscribed(userSettings);
  const client = useSource(graphqlClient, (current) => current);
  const shouldSubscribe = hasLiveProjections && isUser && eventIds.length > 0;
  const handleSubscribed = useEffectEvent(() => onSubscribed?.());
  useEffect(() => {
    if (!shouldSubscribe) return;
    return watchSubscription<NotifyOnMarketForEventsSubscription>(
      client,
      NotifyOnMarketForEventsDocument,
      { eventIds },
      ({ notifyOnMarketForEvents: playerMarkets }) => playerMarkets && receiveProjections({ playerMarkets, eventIds }),
      () => handleSubscribed(),
    );
  }, [client, eventIds, shouldSubscribe]);
}
