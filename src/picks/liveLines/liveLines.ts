import { useEffect, useEffectEvent } from "react";
import { graphqlClient } from "../../foundation/graphql/FantasyGraphqlClientProvider";
import { watchSubscription } from "../../foundation/graphql/queries";
import { rememberRequestTime, requestedAt } from "../../foundation/graphql/responseInfo";
import { useKeepSubscribed, useSource } from "../../foundation/ports";
import { useSubscribeEventsMatchUpdate } from "../../foundation/realtime/subscriptions";
import { userSettings } from "../../session/account/userSettings";
import { productFlag } from "../../session/state/flagsAndSettings";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";
import { user } from "../../session/user/user";
import type { EventV2 } from "../events/events";
import { NotifyOnMarketForEventsDocument, type NotifyOnMarketForEventsSubscription } from "../graphql/documents";
import { useStableIds } from "../lines/useStableIds";
import { receiveLines } from "./receiveLines";

type Events = readonly EventV2[] | null | undefined;

/** Stores the lines of events that a screen has fetched. */
export function useUpdatePlayerStoreWithNewData(events: Events) {
  useKeepSubscribed(userSettings); // `receiveLines` needs to know whether the user accepts all changes
  useEffect(() => {
    if (events) receiveLines({ events });
  }, [events]);
}

const wrappedEvents = new WeakMap<EventV2, EventV2[]>();

/** Wraps a single event in an array, always the same one for the same event, with the event's request time. */
export function asEvents(event: EventV2 | undefined) {
  if (!event) return undefined;
  const events = wrappedEvents.get(event) ?? [event];
  wrappedEvents.set(event, events);
  rememberRequestTime({ events }, requestedAt(event) ?? 0);
  return events;
}

type Options = {
  events: Events;
  /** Called when the subscription starts, to fetch the changes since the events were read. */
  readAgain?: () => void;
};

/**
 * Subscribes to the lines and matches of the events in progress. Updates that are missed while offline aren't repeated, so
 * also read the events through `useFetchOnReconnect`.
 */
export function useLiveEventsPropsUpdate({ events, readAgain }: Options) {
  const isUser = !useSource(user, ({ guest }) => guest);
  const hasLiveLines = useJurisdictionStore(productFlag("enable_live_market_websockets"));
  const hasLivePeriods = useJurisdictionStore(productFlag("enable_live_game_periods"));
  const inProgress = (events ?? []).filter(({ status }) => status === "IN_PROGRESS");
  const eventIds = useStableIds(inProgress.map(({ id }) => id));
  const feedIds = useStableIds(
    inProgress.flatMap(({ dataFeedSourceIds }) => dataFeedSourceIds?.find(({ source }) => source === "PAM")?.id ?? []),
  );
  useSubscribeEventsMatchUpdate(feedIds, hasLivePeriods && isUser);

  useKeepSubscribed(userSettings);
  const client = useSource(graphqlClient, (current) => current);
  const isWanted = hasLiveLines && isUser && eventIds.length > 0;
  const catchUp = useEffectEvent(() => readAgain?.());
  useEffect(() => {
    if (!isWanted) return;
    return watchSubscription<NotifyOnMarketForEventsSubscription>(
      client,
      NotifyOnMarketForEventsDocument,
      { eventIds },
      ({ notifyOnMarketForEvents: playerMarkets }) => playerMarkets && receiveLines({ playerMarkets, eventIds }),
      () => catchUp(),
    );
  }, [client, eventIds, isWanted]);
}
