import type { ChannelOptions } from "ably";
import { useEffect, useEffectEvent, useRef } from "react";
import { appState } from "../../../device/appState/appState";
import type { AblyService } from "../../../foundation/realtime/AblyService";
import { useWebsocket } from "../../../foundation/realtime/WebsocketProvider";
import { useIsNativeSportsbook } from "../../../session/state/activeProduct";

type Listener = ReturnType<AblyService["subscribePublic"]>;

type Feed = {
  /** The channels' prefix, like "market" in "market:{id}". */
  prefix: string;
  ids: readonly string[];
  event: string;
  options?: ChannelOptions;
  onMessage: (message: unknown) => void;
};

/**
 * Subscribes to one channel for each id. The websocket service restores subscriptions after a reconnect and for another user,
 * so this only adds and removes those that have changed.
 */
export function useSubscribeEach({ prefix, ids, event, options, onMessage }: Feed) {
  const { websocketService, connected, authenticated } = useWebsocket();
  const canSubscribe = useIsNativeSportsbook() && connected && authenticated;
  const listeners = useRef(new Map<string, Listener>());

  const template = `${prefix}:{id}`;
  const callOnMessage = useEffectEvent(onMessage);
  /** Subscribes to exactly these ids. */
  const subscribe = useEffectEvent((wantedIds: readonly string[]) => {
    if (!websocketService) return;
    for (const [id, listener] of listeners.current) {
      if (wantedIds.includes(id)) continue;
      websocketService.unsubscribePublic(template, { id }, event, listener);
      listeners.current.delete(id);
    }
    for (const id of wantedIds) {
      if (listeners.current.has(id)) continue;
      const listener = websocketService.subscribePublic(
        template,
        { id },
        event,
        (data) => callOnMessage(data),
        options,
      );
      listeners.current.set(id, listener);
    }
  });
  // After a return to the app, this doesn't wait until `canSubscribe` is true again: the websocket service subscribes on reconnect.
  const resume = useEffectEvent(() => subscribe(ids));

  useEffect(() => {
    // The connection may return in the background.
    if (canSubscribe && appState.get() !== "background") subscribe(ids);
  }, [canSubscribe, ids]);
  useEffect(() => {
    if (!websocketService) return;
    const stopListening = appState.onChange((state) => {
      if (state === "background") subscribe([]);
      if (state === "active") resume();
    });
    return () => {
      stopListening();
      subscribe([]);
    };
  }, [websocketService]);
}
