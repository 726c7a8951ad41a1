import { useEffect, useEffectEvent, useLayoutEffect } from "react";
import { Button } from "../../design/primitives/Button";
import { appSheet } from "../../design/sheets/appSheet";
import { AnalyticsEvent } from "../../foundation/analytics/events";
import KivoAnalytics from "../../foundation/analytics/KivoAnalytics";
import { loadLater } from "../../foundation/loadLater";
import { useTranslation } from "../../foundation/texts/texts";
import { prefetchScreens } from "../../frame/navigation/prefetchScreens";
import { formatTime } from "../../sports/live/periods";
import type { DetailedEntry } from "../entries/knownEntries";
import type { EventV2 } from "../events/events";
import { cancelEntryScreen } from "./lazyCancelEntryScreen";
import { useCountdownSeconds } from "./useCountdownSeconds";

const CancelEntryModal = loadLater(() => import("./CancelEntryModal"));

/** Asks for confirmation, then opens the screen that cancels the entry. */
export const showCancelEntryModal = appSheet(CancelEntryModal);

/** In seconds, for entries without a time frame of their own. */
const DEFAULT_TIME_FRAME = 300;

type Props = {
  entry: Pick<DetailedEntry, "id" | "cancelTimeFrame">;
  /** In ms, by this device's clock. */
  placedAt: number;
  events: readonly EventV2[];
  /** Called when the time to cancel is over. */
  setHideCancelButton: (isHidden: boolean) => void;
};

export function CancelEntryButton({ entry, placedAt, events, setHideCancelButton }: Props) {
  const { t } = useTranslation("cancel_entry");
  const secondsLeft = useCountdownSeconds(new Date(placedAt + (entry.cancelTimeFrame || DEFAULT_TIME_FRAME) * 1000));
  const timeLeft = formatTime(secondsLeft);

  const isOver = secondsLeft === 0;
  const finish = useEffectEvent(() => {
    setHideCancelButton(true);
    showCancelEntryModal.dismiss();
  });
  // Before the button shows, because it is added again whenever the entry is refetched.
  useLayoutEffect(() => {
    if (isOver) finish();
  }, [isOver]);

  // There is little time to cancel, so neither step should wait for its code.
  useEffect(() => prefetchScreens([CancelEntryModal, cancelEntryScreen]), []);

  const ask = () => {
    KivoAnalytics.trackEvent(AnalyticsEvent.CANCEL_ENTRY, { timeLeft });
    showCancelEntryModal({ entry, events });
  };
  return <Button testID="cancelEntryButton" label={t("cancel_entry", { timeLeft })} onPress={ask} />;
}
