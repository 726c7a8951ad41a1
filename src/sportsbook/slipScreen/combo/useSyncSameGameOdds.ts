import { useEffect } from "react";
import { useShallow } from "zustand/react/shallow";
import { useResumeEffect } from "../../../foundation/effects/resumeEffects";
import { useSubscribeMultipleEventPublic, validated } from "../../../foundation/realtime/subscriptions";
import { EventDetailsSchema } from "../../../foundation/responses/events";
import { useSbkBetSlipStore } from "../../betslip/betSlipStore";
import { usePricedSlip } from "../../betslip/hooks";
import type { SbkBetSlipState } from "../../betslip/slip";

const { updateSgpOdds, prefetchSgpOdds } = useSbkBetSlipStore.getState().actions;

/**
 * Updates the combination's odds, and prefetches those with one leg added or removed. Both may have changed while the slip wasn't
 * shown.
 */
function refresh() {
  void updateSgpOdds();
  prefetchSgpOdds();
}

/** Returns the events with several selections, except for those without same-game combinations. */
const getSameGameEventIds = ({ eventOrder, selections, sgpEventDisabled }: SbkBetSlipState) =>
  eventOrder.filter(
    (id) => !sgpEventDisabled[id] && Object.values(selections).filter(({ eventId }) => eventId === id).length > 1,
  );

/** Keeps the odds of same-game combinations up to date, also while the slip shows its single bets. */
export function useSyncSameGameOdds() {
  useResumeEffect(refresh);
  const selectionsKey = usePricedSlip(({ combo }) => combo.selectionsKey);
  useEffect(() => {
    if (selectionsKey) prefetchSgpOdds();
  }, [selectionsKey]);
  useSubscribeMultipleEventPublic(
    "event:{eventId}",
    "match_update",
    useSbkBetSlipStore(useShallow(getSameGameEventIds)),
    validated(EventDetailsSchema, ({ id, change_type }) => {
      if (change_type !== "SgpUpdate") return;
      void updateSgpOdds({ updateEventId: id, forceUpdate: true });
      prefetchSgpOdds();
    }),
  );
}
