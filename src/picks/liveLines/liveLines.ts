import { useEffect, useEffectEvent } from "react";
import { askedAt, holdAskedAt } from "../../foundation/graphql/askedAt";
import { graphqlClient } from "../../foundation/graphql/FantasyGraphqlClientProvider";
import { followNews } from "../../foundation/graphql/followNews";
import { useSubscribeEventsMatchUpdate } from "../../foundation/realtime/subscriptions";
import { useFollowed, useSource } from "../../foundation/source";
import { userSettings } from "../../session/account/userSettings";
import { productFlag } from "../../session/state/flagsAndTexts";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";
import { user } from "../../session/user/user";
import type { EventV2 } from "../events/events";
import { NotifyOnMarketForEventsDocument, type NotifyOnMarketForEventsSubscription } from "../graphql/documents";
import { useStableIds } from "../lines/useStableIds";
import { receiveLines } from "./receiveLines";

type Events = readonly EventV2[] | null | undefined;

/** Takes in the lines of events that a screen has read. */
export function useUpdatePlayerStoreWithNewData(events: Events) {
  useFollowed(userSettings); // by then it should be known who accepts all changes
  useEffect(() => {
    if (events) receiveLines({ events });
  }, [events]);
}

const alone = new WeakMap<EventV2, EventV2[]>();

/** An event that was read by itself, for those who take in several: always the same list, as old as the event. */
export function asEvents(event: EventV2 | undefined) {
  if (!event) return undefined;
  const events = alone.get(event) ?? [event];
  alone.set(event, events);
  holdAskedAt({ events }, askedAt(event) ?? 0);
  return events;
}

type Followed = {
  events: Events;
  /** Reads the events once more when the lines are followed: what moved since they were read is told by nobody. */
  readAgain?: () => void;
};

/**
 * Keeps the lines and the matches of those events up to date that are in progress, while the screen is shown. Nobody
 * repeats what a lost connection has kept back: also read the events by `useFetchOnReconnect`.
 */
export function useLiveEventsPropsUpdate({ events, readAgain }: Followed) {
  const isUser = !useSource(user, ({ guest }) => guest);
  const hasLiveLines = useJurisdictionStore(productFlag("enable_live_market_websockets"));
  const hasLivePeriods = useJurisdictionStore(productFlag("enable_live_game_periods"));
  const inProgress = (events ?? []).filter(({ status }) => status === "IN_PROGRESS");
  const eventIds = useStableIds(inProgress.map(({ id }) => id));
  const feedIds = useStableIds(
    inProgress.flatMap(({ dataFeedSourceIds }) => dataFeedSourceIds?.find(({ source }) => source === "PAM")?.id ?? []),
  );
  useSubscribeEventsMatchUpdate(feedIds, hasLivePeriods && isUser);

  useFollowed(userSettings);
  const client = useSource(graphqlClient, (current) => current);
  const isWanted = hasLiveLines && isUser && eventIds.length > 0;
  const catchUp = useEffectEvent(() => readAgain?.());
  useEffect(() => {
    if (!isWanted) return;
    return followNews<NotifyOnMarketForEventsSubscription>(
      client,
      NotifyOnMarketForEventsDocument,
      { eventIds },
      ({ notifyOnMarketForEvents: playerMarkets }) => playerMarkets && receiveLines({ playerMarkets, eventIds }),
      () => catchUp(),
    );
  }, [client, eventIds, isWanted]);
}
