import { useEffect, useEffectEvent, useRef, useState } from "react";
import { Box } from "../../design/primitives/Box";
import { Button } from "../../design/primitives/Button";
import { Text } from "../../design/primitives/Text";
import type { SheetProps } from "../../design/sheets/appSheet";
import { Modal } from "../../design/sheets/Modal";
import { AnalyticsEvent, type PlainEvent } from "../../foundation/analytics/events";
import KivoAnalytics from "../../foundation/analytics/KivoAnalytics";
import { useTranslation } from "../../foundation/texts/texts";
import { isSignInOpen, navigate } from "../../frame/navigation/navigationRef";
import { formatTime } from "../../sports/live/periods";
import type { EventV2 } from "../events/events";
import { cancelEntryScreen } from "./cancelEntryRoute";
import { useCountdownSeconds } from "./useCountdownSeconds";

/** The sheet closes after this time, in ms. */
const TIME_TO_DECIDE = 10_000;

type Question = { entry: { id: string }; events: readonly EventV2[] };

type ContentProps = Question & { close: (afterClosed?: () => void) => void };

function Content({ entry, events, close }: ContentProps) {
  const { t } = useTranslation("cancel_entry");
  const [deadline] = useState(() => new Date(Date.now() + TIME_TO_DECIDE));
  const secondsLeft = useCountdownSeconds(deadline);
  const isAnswered = useRef(false);

  const answer = (event: PlainEvent, follow?: () => void) => {
    if (isAnswered.current) return;
    isAnswered.current = true;
    KivoAnalytics.trackEvent(event);
    close(follow);
  };
  const giveUp = useEffectEvent(() => answer(AnalyticsEvent.CONFIRM_CANCEL_ENTRY_TIMEOUT));
  useEffect(() => {
    if (secondsLeft === 0) giveUp();
  }, [secondsLeft]);
  useEffect(() => void cancelEntryScreen.fetch?.().catch(() => {}), []);

  const confirm = () =>
    answer(AnalyticsEvent.CANCEL_ENTRY_YES, () => {
      if (!isSignInOpen()) navigate("CancelEntry", { entryId: entry.id, events });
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
        onPress={() => answer(AnalyticsEvent.CANCEL_ENTRY_NO)}
      />
    </Box>
  );
}

export default function CancelEntryModal({ modalRef, params }: SheetProps<Question>) {
  return (
    <Modal id="cancelEntryModal" modalRef={modalRef}>
      <Content {...params} close={(afterClosed) => modalRef.current?.close(afterClosed)} />
    </Modal>
  );
}
