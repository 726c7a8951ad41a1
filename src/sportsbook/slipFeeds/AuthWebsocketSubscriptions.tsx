import { type PropsWithChildren, useEffect, useState } from "react";
import { AsyncBoundary } from "../../design/loading/AsyncBoundary";
import { loadLater } from "../../foundation/loadLater";
import { useWebsocket } from "../../foundation/realtime/WebsocketProvider";
import { useIsNativeSportsbook } from "../../session/state/activeProduct";

const SlipFeeds = loadLater(() => import("./feeds/SlipFeeds"));

/** How long the feeds wait for the realtime connection, in ms. */
const MAX_WAIT = 8000;

function Feeds() {
  const { connected } = useWebsocket();
  const isNativeSportsbook = useIsNativeSportsbook();
  const [hasTimedOut, setHasTimedOut] = useState(false);
  const [hasStarted, setHasStarted] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setHasTimedOut(true), MAX_WAIT);
    return () => clearTimeout(timer);
  }, []);
  if ((connected || hasTimedOut) && isNativeSportsbook && !hasStarted) setHasStarted(true);
  return hasStarted ? (
    <AsyncBoundary waiting={null} failing={() => null}>
      <SlipFeeds />
    </AsyncBoundary>
  ) : null;
}

/** Keeps the bet slip up to date on every screen. */
export const AuthWebsocketSubscriptions = ({ children }: PropsWithChildren) => (
  <>
    {children}
    <Feeds />
  </>
);
