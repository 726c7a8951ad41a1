import { useEffect, useRef } from "react";
import { useShallow } from "zustand/react/shallow";
import { BetGroupUpdateSchema } from "../../../foundation/answers/bets";
import { ProducerSchema } from "../../../foundation/answers/markets";
import { useAppResumeEffect } from "../../../foundation/effects/resumeEffects";
import { checked } from "../../../foundation/realtime/checked";
import { useSubscribeAuth, useSubscribePublic } from "../../../foundation/realtime/subscriptions";
import { useWebsocket } from "../../../foundation/realtime/WebsocketProvider";
import { readAnew } from "../../../foundation/rest/queryClient";
import { useIsNativeSportsbook } from "../../../session/state/activeProduct";
import { eventKeys, featuredLeagueKeys, leagueKeys } from "../../../sports/sportsbook/eventKeys";
import { useSbkBetSlipStore } from "../../betslip/betSlipStore";
import { readSlipPrices } from "../../betslip/livePrices";
import { useClearMarketCache } from "../../markets/marketSelectors";
import { receiveMatch, receiveOdds, withLastMessage } from "../../markets/subscriptions";
import { ClosedSelections } from "../../slipCards/ClosedSelections";
import { useFollowEach } from "./useFollowEach";

const { updateProducerStatus, updateSubmittedBetStatus } = useSbkBetSlipStore.getState().actions;

function useSubscribeMarkets() {
  useFollowEach({
    kind: "market",
    ids: useSbkBetSlipStore(useShallow(({ markets }) => Object.keys(markets))),
    event: "odds_update",
    options: withLastMessage,
    receive: receiveOdds,
  });
}

function useSubscribeEvents() {
  useFollowEach({
    kind: "event",
    ids: useSbkBetSlipStore(({ eventOrder }) => eventOrder),
    event: "match_update",
    receive: receiveMatch,
  });
}

/** In the background, and without a connection, nothing was told of what has changed. */
function useReadAfterSilence() {
  const { connected } = useWebsocket();
  useEffect(() => {
    if (connected) void readSlipPrices();
  }, [connected]);
  useAppResumeEffect(readSlipPrices);
}

function useSubscribeProducerStatus() {
  const hasHeard = useRef(false);
  useSubscribePublic(
    "system:producer",
    {},
    ["producer_up", "producer_down"],
    checked(ProducerSchema, ({ is_up }) => {
      // While it was down nothing was told of what has changed.
      if (is_up && hasHeard.current) {
        for (const { all } of [eventKeys, leagueKeys, featuredLeagueKeys]) void readAnew(all);
        void readSlipPrices();
      }
      updateProducerStatus(is_up ? "UP" : "DOWN");
      hasHeard.current = true;
    }),
    useIsNativeSportsbook(),
    withLastMessage,
  );
}

/** Whoever placed the bets is told by `placeBets`, once all of them are decided. */
function useSubscribeBetGroupUpdate() {
  useSubscribeAuth(
    "bet_group_update",
    checked(BetGroupUpdateSchema, ({ betProducerId, status, betGroupId, rejectionReason }) =>
      updateSubmittedBetStatus(betProducerId, status, betGroupId, rejectionReason),
    ),
    useIsNativeSportsbook(),
  );
}

/** Keeps the slip's prices, scores and locks as they are now, and hears what becomes of placed bets. */
export default function SlipFeeds() {
  useSubscribeMarkets();
  useSubscribeEvents();
  useReadAfterSilence();
  useSubscribeProducerStatus();
  useSubscribeBetGroupUpdate();
  useClearMarketCache();
  return <ClosedSelections />;
}
