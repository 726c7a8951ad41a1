import { type PropsWithChildren, useEffect, useState } from "react";
import { AsyncBoundary } from "../../design/loading/AsyncBoundary";
import { loadLater } from "../../foundation/loadLater";
import { useWebsocket } from "../../foundation/realtime/WebsocketProvider";
import { useIsNativeSportsbook } from "../../session/state/activeProduct";

const SlipFeeds = loadLater(() => import("./feeds/SlipFeeds"));

/** So many milliseconds it waits for the connection. Prices are read, too, where none comes about. */
const PATIENCE = 8000;

/** By itself, so that neither the connection nor the slip's arrival draws the screens anew. */
function Feeds() {
  const { connected } = useWebsocket();
  const isNativeSportsbook = useIsNativeSportsbook();
  const [isLate, setIsLate] = useState(false);
  const [hasBegun, setHasBegun] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setIsLate(true), PATIENCE);
    return () => clearTimeout(timer);
  }, []);
  if ((connected || isLate) && isNativeSportsbook && !hasBegun) setHasBegun(true);
  return hasBegun ? (
    <AsyncBoundary waiting={null} failing={() => null}>
      <SlipFeeds />
    </AsyncBoundary>
  ) : null;
}

/** Keeps the bet slip up to date, whatever screen is open. It begins with the realtime connection, after the first screen. */
export const AuthWebsocketSubscriptions = ({ children }: PropsWithChildren) => (
  <>
    {children}
    <Feeds />
  </>
);
