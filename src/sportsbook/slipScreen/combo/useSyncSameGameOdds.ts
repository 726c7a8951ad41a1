import { useEffect } from "react";
import { useShallow } from "zustand/react/shallow";
import { useResumeEffect } from "../../../foundation/effects/resumeEffects";
import { useSubscribeMultipleEventPublic, validated } from "../../../foundation/realtime/subscriptions";
import { EventDetailsSchema } from "../../../foundation/responses/events";
import { useSbkBetSlipStore } from "../../betslip/betSlipStore";
import { usePricedSlip } from "../../betslip/hooks";
import type { SbkBetSlipState } from "../../betslip/slip";

const { updateSgpOdds, prefetchSgpOdds } = useSbkBetSlipStore.getState().actions;

/** The prices may have changed while the slip wasn't shown. */
function refresh() {
  void updateSgpOdds();
  prefetchSgpOdds();
}

/** The events with several selections, unless they refuse combinations. */
const getEventIds = ({ eventOrder, selections, sgpEventDisabled }: SbkBetSlipState) =>
  eventOrder.filter(
    (id) => !sgpEventDisabled[id] && Object.values(selections).filter(({ eventId }) => eventId === id).length > 1,
  );

/** Keeps the odds of same-game combinations up to date, also while the slip shows its single bets. */
export function useSyncSameGameOdds() {
  useResumeEffect(refresh);
  const legs = usePricedSlip(({ combo }) => combo.groupsKey);
  useEffect(() => {
    if (legs) prefetchSgpOdds();
  }, [legs]);
  useSubscribeMultipleEventPublic(
    "event:{eventId}",
    "match_update",
    useSbkBetSlipStore(useShallow(getEventIds)),
    validated(EventDetailsSchema, ({ id, change_type }) => {
      if (change_type !== "SgpUpdate") return;
      void updateSgpOdds({ updateEventId: id, forceUpdate: true });
      prefetchSgpOdds();
    }),
  );
}
