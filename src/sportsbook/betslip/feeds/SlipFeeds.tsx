import { useRef } from "react";
import { useShallow } from "zustand/react/shallow";
import { runStoreUpdate } from "../../../foundation/effects/storeUpdates";
import { useSubscribePublic } from "../../../foundation/realtime/subscriptions";
import { queryClient } from "../../../foundation/rest/queryClient";
import { useIsNativeSportsbook } from "../../../session/state/activeProduct";
import type { EventDetails } from "../../../sports/live/eventDetails";
import { eventKeys, leagueKeys } from "../../../sports/sportsbook/eventKeys";
import type { SbkOddsUpdate } from "../../markets/marketCache";
import { useClearMarketCache } from "../../markets/marketSelectors";
import { useSbkBetSlipStore } from "../betSlipStore";
import { useFollowEach } from "./useFollowEach";

/** The service then begins with the last message that it sent before. */
const withLastMessage = { params: { rewind: "1" } };
const { handleOddsUpdateMessages, handleMatchUpdateMessage, updateAllEventDetails, updateProducerStatus } =
  useSbkBetSlipStore.getState().actions;

function useSubscribeMarkets() {
  useFollowEach<SbkOddsUpdate[]>({
    kind: "market",
    ids: useSbkBetSlipStore(useShallow(({ markets }) => Object.keys(markets))),
    event: "odds_update",
    options: withLastMessage,
    receive: (updates) => runStoreUpdate(() => handleOddsUpdateMessages(updates)),
  });
}

function useSubscribeEvents() {
  useFollowEach<EventDetails>({
    kind: "event",
    ids: useSbkBetSlipStore(({ eventOrder }) => eventOrder),
    event: "match_update",
    receive(details) {
      if (details.change_type === "ScoreboardUpdate") runStoreUpdate(() => handleMatchUpdateMessage(details));
    },
    onReturn: updateAllEventDetails,
  });
}

function useSubscribeProducerStatus() {
  const hasHeard = useRef(false);
  useSubscribePublic<{ is_up: boolean }>(
    "system:producer",
    {},
    ["producer_up", "producer_down"],
    ({ is_up }) => {
      // While it was down nothing was told of what has changed.
      if (is_up && hasHeard.current)
        for (const { all } of [eventKeys, leagueKeys]) void queryClient.invalidateQueries({ queryKey: all });
      updateProducerStatus(is_up ? "UP" : "DOWN");
      hasHeard.current = true;
    },
    useIsNativeSportsbook(),
    withLastMessage,
  );
}

/** Keeps the slip's prices, scores and locks as they are now. */
export default function SlipFeeds() {
  useSubscribeMarkets();
  useSubscribeEvents();
  useSubscribeProducerStatus();
  useClearMarketCache();
  return null;
}
