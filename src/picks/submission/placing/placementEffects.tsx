import { Fragment } from "react";
import { Box, Row } from "../../../design/primitives/Box";
import { Text } from "../../../design/primitives/Text";
import { LineSeparator } from "../../../design/screen/LineSeparator";
import type { Alerts } from "../../../design/sheets/useAlerts";
import { EVENT_TYPES, RUDDERSTACK_EVENTS, trackRudderStackEvent } from "../../../foundation/analytics/customerData";
import { AnalyticsEvent } from "../../../foundation/analytics/events";
import KivoAnalytics from "../../../foundation/analytics/KivoAnalytics";
import { logger } from "../../../foundation/logging/logger";
import { trackRUMAction } from "../../../foundation/logging/monitoring";
import { exceeds, sum, toLocaleCurrency } from "../../../foundation/money/money";
import { reportOnce } from "../../../foundation/money/reportOnce";
import type { OutcomeNotice } from "../../../foundation/money/types";
import { t, useTranslation } from "../../../foundation/texts/texts";
import { socialLink } from "../../entries/useSocialLink";
import { readStoredRequest } from "./entryOperation";
import type { PlacedEntry } from "./findEntries";

type Props = { placedEntryAmount: number; creditedBack: number };

/** In group play, users compete in groups. Explains that the entry's group has accepted only a part of the amount. */
export function P2pMaxEntryAmountExceeded({ placedEntryAmount, creditedBack }: Props) {
  const { t } = useTranslation("p2p");
  const rows = [
    { label: t("placed_entry_amount"), amount: placedEntryAmount },
    { label: t("credited_back"), amount: creditedBack },
  ];
  return (
    <Box>
      <Text variant="bodyMedium" color="gray2" textAlign="center" marginBottom="s16">
        {t("max_entry_amount_exceeded_description", { placedEntryAmount, creditedBack })}
      </Text>
      {rows.map(({ label, amount }) => (
        <Fragment key={label}>
          <Row justifyContent="space-between" paddingVertical="s12">
            <Text variant="bodyMedium">{label}</Text>
            <Text variant="bodyMedium">{toLocaleCurrency(amount)}</Text>
          </Row>
          <LineSeparator />
        </Fragment>
      ))}
    </Box>
  );
}

/** Tells the user once if a group has accepted only a part of the amount. */
export function explainPartialAmount({ id, amount, initialAmount }: PlacedEntry, { showInfoSheet }: Alerts) {
  if (!amount || !initialAmount || !exceeds(initialAmount, amount)) return;
  void reportOnce(`partial amount of entry ${id}`, () => {
    KivoAnalytics.trackEvent(AnalyticsEvent.P2P_MAX_ENTRY_EXCEEDED);
    showInfoSheet({
      title: t("p2p:max_entry_amount_exceeded"),
      titleVariant: "headlineLarge",
      description: <P2pMaxEntryAmountExceeded placedEntryAmount={amount} creditedBack={sum(initialAmount, -amount)} />,
      buttonLabel: t("p2p:gotIt"),
    });
  });
}

/** Reports a placed entry to analytics, once. Catches errors, so that a paid entry never looks failed. */
export const reportPlacement = (entry: PlacedEntry, notice: OutcomeNotice) =>
  reportOnce(`entry ${entry.id}`, () => report(entry, readStoredRequest(notice)));

function report(entry: PlacedEntry, { amount, refferer }: ReturnType<typeof readStoredRequest>) {
  const { id, gameMode } = entry;
  const steps = [
    () => trackRUMAction("entry-success"),
    () => KivoAnalytics.trackEntryPlaced(amount, id),
    () =>
      trackRudderStackEvent(RUDDERSTACK_EVENTS.submit("Entry Successful"), { amount, eventType: EVENT_TYPES.ENTRY }),
    () => KivoAnalytics.trackScreenView("Submit Entry - Success", { gameMode }),
    () => refferer && socialLink.markLinkConversion({ refferer, amount, entryId: id }),
  ];
  for (const step of steps) {
    try {
      step();
    } catch (error) {
      logger.warn("[SubmitEntry]", error);
    }
  }
}
