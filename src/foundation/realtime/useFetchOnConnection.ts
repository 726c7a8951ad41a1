import { useNavigation } from "@react-navigation/native";
import { useEffect, useEffectEvent, useRef } from "react";
import { useWebsocket } from "./WebsocketProvider";

/** Reads again once the realtime connection stands, while the screen is focused: nobody repeats what it has missed. */
export function useFetchOnConnection(refetch: () => unknown) {
  const { connected } = useWebsocket();
  const navigation = useNavigation();
  const wasConnected = useRef(connected);
  const refetchInFront = useEffectEvent(() => {
    if (navigation.isFocused()) refetch();
  });
  useEffect(() => {
    if (connected && !wasConnected.current) refetchInFront();
    wasConnected.current = connected;
  }, [connected]);
}
