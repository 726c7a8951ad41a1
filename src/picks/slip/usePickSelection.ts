import { useMemo } from "react";
import { AnalyticsEvent } from "../../foundation/analytics/events";
import KivoAnalytics from "../../foundation/analytics/KivoAnalytics";
import type { ProjectionType } from "../../foundation/graphql/enumerations";
import { getAllEntryRules } from "../entryRules/entryRules";
import { refreshEntryRules } from "../entryRules/readEntryRules";
import type { PlayerCardData } from "../events/playerDetails";
import { getPickEligibility, getPlayerEligibility, type PickEligibility } from "./pickEligibility";
import { useBetslipStore } from "./pickSlipStore";
import type { BetSlipPick } from "./picks";
import { lobby } from "./slipPorts";
import { useBetslipActions } from "./useBetslipActions";
import { type SlipNotices, useSlipNotices } from "./useSlipNotices";

type Actions = Pick<ReturnType<typeof useBetslipActions>, "addSelection" | "removeSelection">;

function createSelectionActions(actions: Actions, { explainRejectedPick }: SlipNotices) {
  /** Returns whether a pick can't be added, and tells the user why. */
  function explainIfRejected(eligibility: PickEligibility, type?: ProjectionType) {
    if (eligibility === "fits") return false;
    // The rules may have loaded by the next press.
    if (eligibility === "rules unknown") void refreshEntryRules();
    explainRejectedPick(eligibility, type);
    return true;
  }

  return {
    /**
     * Returns whether the pick was added. `location` is the button's place for analytics. The slip's own buttons have none, because they
     * only change picks.
     */
    makeSelection(pick: BetSlipPick, location?: string) {
      const { player, projection, outcome } = pick;
      const eligibility = getPickEligibility(pick, useBetslipStore.getState(), getAllEntryRules());
      if (explainIfRejected(eligibility, projection.type)) return false;
      if (!actions.addSelection(pick)) return false;
      if (location) {
        const { name, value } = projection;
        const details = { location, projection: name, projectionValue: value, outcome, pickId: player.id };
        KivoAnalytics.trackEvent(AnalyticsEvent.NEW_PICK, details);
      }
      return true;
    },

    removeSelection(picks: Parameters<Actions["removeSelection"]>[0]) {
      if (!actions.removeSelection(picks)) return;
      for (const { player } of picks) KivoAnalytics.trackEvent(AnalyticsEvent.REMOVE_PICK, { pickId: player.id });
    },

    openPlayerPickModal(card: PlayerCardData) {
      const playerInEvent = { eventId: card.event.id, player: card.player };
      const eligibility = getPlayerEligibility(playerInEvent, useBetslipStore.getState(), getAllEntryRules());
      if (!explainIfRejected(eligibility)) lobby.showPlayerCard(card);
    },
  };
}

/** Checks and makes picks for More and Less buttons. The functions are stable, so memoised rows can take them as props. */
export function usePickSelection() {
  const actions = useBetslipActions();
  const notices = useSlipNotices();
  return useMemo(() => createSelectionActions(actions, notices), [actions, notices]);
}
