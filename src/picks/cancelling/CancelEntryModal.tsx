import { useEffect, useEffectEvent, useRef, useState } from "react";
import { Box } from "../../design/primitives/Box";
import { Button } from "../../design/primitives/Button";
import { Text } from "../../design/primitives/Text";
import type { SheetProps } from "../../design/sheets/appSheet";
import { Modal } from "../../design/sheets/Modal";
import { AnalyticsEvent, type PlainEvent } from "../../foundation/analytics/events";
import KivoAnalytics from "../../foundation/analytics/KivoAnalytics";
import { useTranslation } from "../../foundation/texts/texts";
import { hasSessionEnded, navigate } from "../../frame/navigation/navigationRef";
import { formatTime } from "../../sports/live/periods";
import type { EventV2 } from "../events/events";
import { useCountdownSeconds } from "./useCountdownSeconds";

/** The sheet closes after this time, in ms. */
const TIME_TO_DECIDE = 10_000;

type CancelEntryParams = { entry: { id: string }; events: readonly EventV2[] };

type ContentProps = CancelEntryParams & { close: (afterClosed?: () => void) => void };

function Content({ entry, events, close }: ContentProps) {
  const { t } = useTranslation("cancel_entry");
  const [deadline] = useState(() => new Date(Date.now() + TIME_TO_DECIDE));
  const secondsLeft = useCountdownSeconds(deadline);
  const isClosing = useRef(false);

  const closeOnce = (event: PlainEvent, afterClosed?: () => void) => {
    if (isClosing.current) return;
    isClosing.current = true;
    KivoAnalytics.trackEvent(event);
    close(afterClosed);
  };
  const onTimeout = useEffectEvent(() => closeOnce(AnalyticsEvent.CONFIRM_CANCEL_ENTRY_TIMEOUT));
  useEffect(() => {
    if (secondsLeft === 0) onTimeout();
  }, [secondsLeft]);

  const confirm = () =>
    closeOnce(AnalyticsEvent.CANCEL_ENTRY_YES, () => {
      if (!hasSessionEnded()) navigate("CancelEntry", { entryId: entry.id, events });
    });
  return (
    <Box padding="s16" gap="s12">
      <Text role="heading" variant="headlineMedium" textAlign="center" marginBottom="s12">
        {t("modal.title")}
      </Text>
      <Button
        hierarchy="primary"
        testID="cancelEntryModalConfirmButton"
        label={t("modal.confirm", { timeLeft: formatTime(secondsLeft) })}
        disabled={!entry.id}
        onPress={confirm}
      />
      <Button
        variant="light"
        testID="cancelEntryModalCancelButton"
        label={t("modal.cancel")}
        onPress={() => closeOnce(AnalyticsEvent.CANCEL_ENTRY_NO)}
      />
    </Box>
  );
}

export default function CancelEntryModal({ modalRef, params }: SheetProps<CancelEntryParams>) {
  return (
    <Modal id="cancelEntryModal" modalRef={modalRef}>
      <Content {...params} close={(afterClosed) => modalRef.current?.close(afterClosed)} />
    </Modal>
  );
}
