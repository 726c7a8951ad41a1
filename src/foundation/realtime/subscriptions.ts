import { useIsFocused } from "@react-navigation/native";
import type { ChannelOptions } from "ably";
import isEqual from "fast-deep-equal";
import { useEffect, useEffectEvent, useState } from "react";
import { EventDetailsSchema } from "../answers/events";
import type { ChannelParams } from "./AblyService";
import { checked } from "./checked";
import { matchUpdates } from "./matchUpdates";
import { useWebsocket } from "./WebsocketProvider";

/** The first of equal values, so that a list built anew on every draw changes nothing. */
function useFirstOfEqual<Value>(value: Value): Value {
  const [held, setHeld] = useState(value);
  if (isEqual(held, value)) return held;
  setHeld(value);
  return value;
}

/**
 * One subscription for each record, while the screen is focused and the connection is up. Nobody knows what a message holds
 * until a shape has read it: give `checked(shape, take)` for the callback, here and below.
 */
export function useSubscribeEachPublic(
  template: string,
  paramsOfEach: ChannelParams[],
  event: string | string[],
  callback: (data: unknown) => void,
  enabled: boolean,
  options?: ChannelOptions,
) {
  const { websocketService, connected } = useWebsocket();
  const isWanted = useIsFocused() && enabled && paramsOfEach.length > 0;
  const asked = useFirstOfEqual({ template, paramsOfEach, event, options });
  const receive = useEffectEvent(callback);

  useEffect(() => {
    if (isWanted) websocketService?.connect();
  }, [websocketService, isWanted]);

  useEffect(() => {
    if (!websocketService || !isWanted || !connected) return;
    const { template, paramsOfEach, event, options } = asked;
    const held = paramsOfEach.map((params) => ({
      params,
      listener: websocketService.subscribePublic(template, params, event, (data) => receive(data), options),
    }));
    return () => {
      for (const { params, listener } of held) websocketService.unsubscribePublic(template, params, event, listener);
    };
  }, [websocketService, isWanted, connected, asked]);
}

/**
 * Calls back with the data of each message of a public channel, while the screen is focused:
 *
 *     useSubscribePublic("market:{marketId}", { marketId }, "odds_update", checked(OddsUpdatesSchema, handleOdds), true, { params: { rewind: "1" } });
 */
export function useSubscribePublic(
  template: string,
  params: ChannelParams,
  event: string | string[],
  callback: (data: unknown) => void,
  enabled = true,
  options?: ChannelOptions,
) {
  useSubscribeEachPublic(template, [params], event, callback, enabled, options);
}

/** The same for the channels of several events. */
export function useSubscribeMultipleEventPublic(
  template: string,
  event: string | string[],
  eventIds: string[],
  callback: (data: unknown) => void,
  enabled = true,
) {
  const paramsOfEach = eventIds.map((eventId) => ({ eventId }));
  useSubscribeEachPublic(template, paramsOfEach, event, callback, enabled);
}

/** Calls back with the data of each message to the signed-in user, whichever screen is focused. */
export function useSubscribeAuth(event: string, callback: (data: unknown) => void, enabled = true) {
  const { websocketService, connected, authenticated } = useWebsocket();
  const isActive = connected && authenticated && enabled;
  const receive = useEffectEvent(callback);

  useEffect(() => {
    if (!websocketService || !isActive) return;
    websocketService.subscribeAuth(event, (data) => receive(data));
    return () => websocketService.unsubscribeAuth(event);
  }, [websocketService, isActive, event]);
}

/** Keeps the live match details of these events up to date. */
export function useSubscribeEventsMatchUpdate(eventIds: string[], enabled = true) {
  useSubscribeMultipleEventPublic(
    "event:{eventId}",
    "match_update",
    eventIds,
    checked(EventDetailsSchema, (update) => matchUpdates.handle(update)),
    enabled,
  );
}

/** The same for one event. */
export const useSubscribeEventMatchUpdate = (eventId: string) => useSubscribeEventsMatchUpdate([eventId]);
