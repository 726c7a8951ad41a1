import { useEffect, useEffectEvent } from "react";
import { Button } from "../../design/primitives/Button";
import { AnalyticsEvent } from "../../foundation/analytics/events";
import KivoAnalytics from "../../foundation/analytics/KivoAnalytics";
import { useTranslation } from "../../foundation/texts/texts";
import { formatTime } from "../../sports/live/periods";
import type { DetailedEntry } from "../entries/knownEntries";
import type { EventV2 } from "../events/events";
import { showCancelEntryModal } from "./cancelEntry";
import { useCountdownSeconds } from "./useCountdownSeconds";

/** In seconds, for an entry that doesn't tell. */
const USUAL_TIME_FRAME = 300;

type Props = {
  entry: Pick<DetailedEntry, "id" | "cancelTimeFrame">;
  /** By this device's clock. */
  placedAt: number;
  events: readonly EventV2[];
  /** Told once the time to cancel is over. */
  setHideCancelButton: (isHidden: boolean) => void;
};

/** Cancels an entry for a short time after it was placed. */
export function CancelEntryButton({ entry, placedAt, events, setHideCancelButton }: Props) {
  const { t } = useTranslation("cancel_entry");
  const secondsLeft = useCountdownSeconds(new Date(placedAt + (entry.cancelTimeFrame || USUAL_TIME_FRAME) * 1000));
  const timeLeft = formatTime(secondsLeft);

  const isOver = secondsLeft === 0;
  const finish = useEffectEvent(() => {
    setHideCancelButton(true);
    showCancelEntryModal.dismiss();
  });
  useEffect(() => {
    if (isOver) finish();
  }, [isOver]);

  const ask = () => {
    KivoAnalytics.trackEvent(AnalyticsEvent.CANCEL_ENTRY, { timeLeft });
    showCancelEntryModal({ entry, events });
  };
  return <Button testID="cancelEntryButton" label={t("cancel_entry", { timeLeft })} onPress={ask} />;
}
