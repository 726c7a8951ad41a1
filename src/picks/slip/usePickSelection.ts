import { useMemo } from "react";
import { AnalyticsEvent } from "../../foundation/analytics/events";
import KivoAnalytics from "../../foundation/analytics/KivoAnalytics";
import type { ProjectionType } from "../../foundation/graphql/enumerations";
import { getAllEntryRules } from "../entryRules/entryRules";
import { refreshEntryRules } from "../entryRules/refreshEntryRules";
import type { PlayerCardData } from "../events/playerCards";
import { judgePick, judgePlayer, type Verdict } from "./judgePick";
import { useBetslipStore } from "./pickSlipStore";
import type { BetSlipPick } from "./picks";
import { lobby } from "./slipNeighbours";
import { useBetslipActions } from "./useBetslipActions";
import { type SlipNotices, useSlipNotices } from "./useSlipNotices";

type Actions = Pick<ReturnType<typeof useBetslipActions>, "addSelection" | "removeSelection">;

const getSlip = () => [useBetslipStore.getState(), getAllEntryRules()] as const;

function createSelection(actions: Actions, { tellRefusal }: SlipNotices) {
  function isRefused(verdict: Verdict, type?: ProjectionType) {
    if (verdict === "fits") return false;
    // The next press may find them.
    if (verdict === "rules unknown") void refreshEntryRules();
    tellRefusal(verdict, type);
    return true;
  }

  return {
    /** Gives whether the slip took the pick. */
    makeSelection(pick: BetSlipPick, location?: string) {
      const { player, projection, outcome } = pick;
      if (isRefused(judgePick(pick, ...getSlip()), projection.type)) return false;
      if (!actions.addSelection(pick)) return false;
      if (location) {
        const { name, value } = projection;
        const what = { location, projection: name, projectionValue: value, outcome, pickId: player.id };
        KivoAnalytics.trackEvent(AnalyticsEvent.NEW_PICK, what);
      }
      return true;
    },

    removeSelection(picks: Parameters<Actions["removeSelection"]>[0]) {
      if (!actions.removeSelection(picks)) return;
      for (const { player } of picks) KivoAnalytics.trackEvent(AnalyticsEvent.REMOVE_PICK, { pickId: player.id });
    },

    openPlayerPickModal(card: PlayerCardData) {
      const id = { eventId: card.event.id, player: card.player };
      if (!isRefused(judgePlayer(id, ...getSlip()))) lobby.showPlayerCard(card);
    },
  };
}

/** The gate between a More or Less button and the slip. The operations stay the same, so rows may hold them. */
export function usePickSelection() {
  const actions = useBetslipActions();
  const notices = useSlipNotices();
  return useMemo(() => createSelection(actions, notices), [actions, notices]);
}
