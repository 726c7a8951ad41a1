import type { ChannelOptions } from "ably";
import { useEffect, useEffectEvent, useRef } from "react";
import { appState } from "../../../device/appState/appState";
import type { AblyService } from "../../../foundation/realtime/AblyService";
import { useWebsocket } from "../../../foundation/realtime/WebsocketProvider";
import { useIsNativeSportsbook } from "../../../session/state/activeProduct";

type Listener = ReturnType<AblyService["subscribePublic"]>;

type Feed = {
  /** The channels' prefix, as "market" in "market:{id}". */
  kind: string;
  ids: readonly string[];
  event: string;
  options?: ChannelOptions;
  receive: (message: unknown) => void;
};

/**
 * Subscribes to one channel for each id. The websocket service restores subscriptions after a reconnect and for another user,
 * so this only adds and removes those that have changed.
 */
export function useSubscribeEach({ kind, ids, event, options, receive }: Feed) {
  const { websocketService, connected, authenticated } = useWebsocket();
  const isOn = useIsNativeSportsbook() && connected && authenticated;
  const listeners = useRef(new Map<string, Listener>());

  const template = `${kind}:{id}`;
  const onMessage = useEffectEvent(receive);
  const subscribe = useEffectEvent((wanted: readonly string[]) => {
    if (!websocketService) return;
    for (const [id, listener] of listeners.current) {
      if (wanted.includes(id)) continue;
      websocketService.unsubscribePublic(template, { id }, event, listener);
      listeners.current.delete(id);
    }
    for (const id of wanted) {
      if (listeners.current.has(id)) continue;
      const listener = websocketService.subscribePublic(template, { id }, event, (data) => onMessage(data), options);
      listeners.current.set(id, listener);
    }
  });
  const resume = useEffectEvent(() => subscribe(ids));

  useEffect(() => {
    if (isOn) subscribe(ids);
  }, [isOn, ids]);
  useEffect(() => {
    if (!websocketService) return;
    const stop = appState.onChange((state) => {
      if (state === "background") subscribe([]);
      if (state === "active") resume();
    });
    return () => {
      stop();
      subscribe([]);
    };
  }, [websocketService]);
}
