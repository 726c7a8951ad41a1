import type { ChannelOptions } from "ably";
import { useEffect, useEffectEvent, useRef } from "react";
import { appState } from "../../../device/appState/appState";
import type { AblyService } from "../../../foundation/realtime/AblyService";
import { useWebsocket } from "../../../foundation/realtime/WebsocketProvider";
import { useIsNativeSportsbook } from "../../../session/state/activeProduct";

type Listener = ReturnType<AblyService["subscribePublic"]>;

type Feed = {
  /** "market" for the channels "market:{id}". */
  kind: string;
  ids: readonly string[];
  event: string;
  options?: ChannelOptions;
  receive: (message: unknown) => void;
};

/**
 * Follows one channel for each thing on the slip, whichever screen is open. The service itself takes them over to new
 * connections and new identities, so those that stay are never asked for twice.
 */
export function useFollowEach({ kind, ids, event, options, receive }: Feed) {
  const { websocketService, connected, authenticated } = useWebsocket();
  const isOn = useIsNativeSportsbook() && connected && authenticated;
  const followed = useRef(new Map<string, Listener>());

  const template = `${kind}:{id}`;
  const take = useEffectEvent(receive);
  const follow = useEffectEvent((wanted: readonly string[]) => {
    if (!websocketService) return;
    for (const [id, listener] of followed.current) {
      if (wanted.includes(id)) continue;
      websocketService.unsubscribePublic(template, { id }, event, listener);
      followed.current.delete(id);
    }
    for (const id of wanted) {
      if (followed.current.has(id)) continue;
      const listener = websocketService.subscribePublic(template, { id }, event, (data) => take(data), options);
      followed.current.set(id, listener);
    }
  });
  const comeBack = useEffectEvent(() => follow(ids));

  useEffect(() => {
    if (isOn) follow(ids);
  }, [isOn, ids]);
  useEffect(() => {
    if (!websocketService) return;
    const stop = appState.onChange((state) => {
      if (state === "background") follow([]);
      if (state === "active") comeBack();
    });
    return () => {
      stop();
      follow([]);
    };
  }, [websocketService]);
}
