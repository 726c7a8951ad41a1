import { useEffect } from "react";
import { useShallow } from "zustand/react/shallow";
import { EventDetailsSchema } from "../../../foundation/answers/events";
import { useResumeEffect } from "../../../foundation/effects/resumeEffects";
import { checked } from "../../../foundation/realtime/checked";
import { useSubscribeMultipleEventPublic } from "../../../foundation/realtime/subscriptions";
import { useSbkBetSlipStore } from "../../betslip/betSlipStore";
import { useOffer } from "../../betslip/hooks";
import type { SbkBetSlipState } from "../../betslip/slip";

const { updateSgpOdds, prefetchSgpOdds } = useSbkBetSlipStore.getState().actions;

/** They may have moved, or never have been told, since the slip was last shown. */
function refresh() {
  void updateSgpOdds();
  prefetchSgpOdds();
}

/** The events whose selections can be combined, whether or not they are now. */
const getEventIds = ({ eventOrder, selections, sgpEventDisabled }: SbkBetSlipState) =>
  eventOrder.filter(
    (id) => !sgpEventDisabled[id] && Object.values(selections).filter(({ eventId }) => eventId === id).length > 1,
  );

/** Keeps up with what several selections of one event pay together, also while the slip shows its single bets. */
export function useFollowSameGameOdds() {
  useResumeEffect(refresh);
  const legs = useOffer(({ combo }) => combo.groupsKey);
  useEffect(() => {
    if (legs) prefetchSgpOdds();
  }, [legs]);
  useSubscribeMultipleEventPublic(
    "event:{eventId}",
    "match_update",
    useSbkBetSlipStore(useShallow(getEventIds)),
    checked(EventDetailsSchema, ({ id, change_type }) => {
      if (change_type !== "SgpUpdate") return;
      void updateSgpOdds({ updateEventId: id, forceUpdate: true });
      prefetchSgpOdds();
    }),
  );
}
