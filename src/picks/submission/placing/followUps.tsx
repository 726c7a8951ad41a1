import type { Alerts } from "../../../design/sheets/useAlerts";
import { EVENT_TYPES, RUDDERSTACK_EVENTS, trackRudderStackEvent } from "../../../foundation/analytics/customerData";
import { AnalyticsEvent } from "../../../foundation/analytics/events";
import KivoAnalytics from "../../../foundation/analytics/KivoAnalytics";
import { logger } from "../../../foundation/logging/logger";
import { trackRUMAction } from "../../../foundation/logging/monitoring";
import { exceeds, sum } from "../../../foundation/money/money";
import { reportOnce } from "../../../foundation/money/reportOnce";
import type { OutcomeNotice } from "../../../foundation/money/types";
import { t } from "../../../foundation/texts/texts";
import { socialLink } from "../../entries/useSocialLink";
import { P2pMaxEntryAmountExceeded } from "../screen/P2pMaxEntryAmountExceeded";
import { readAsked } from "./entryMovement";
import type { PlacedEntry } from "./findEntries";

function showExcess({ showInfoSheet }: Alerts, placedEntryAmount: number, creditedBack: number) {
  KivoAnalytics.trackEvent(AnalyticsEvent.P2P_MAX_ENTRY_EXCEEDED);
  showInfoSheet({
    title: t("p2p:max_entry_amount_exceeded"),
    titleVariant: "headlineLarge",
    description: <P2pMaxEntryAmountExceeded placedEntryAmount={placedEntryAmount} creditedBack={creditedBack} />,
    buttonLabel: t("p2p:gotIt"),
  });
}

/** All that follows once from a placed entry. None of it can fail the entry, which is paid for. */
export const followUp = (entry: PlacedEntry, notice: OutcomeNotice, alerts: Alerts) =>
  reportOnce(`entry ${entry.id}`, () => report(entry, readAsked(notice), alerts));

function report(entry: PlacedEntry, { amount, refferer }: ReturnType<typeof readAsked>, alerts: Alerts) {
  const { id, gameMode, amount: taken, initialAmount } = entry;
  const steps = [
    () => trackRUMAction("entry-success"),
    () => KivoAnalytics.trackEntryPlaced(amount, id),
    () =>
      trackRudderStackEvent(RUDDERSTACK_EVENTS.submit("Entry Successful"), { amount, eventType: EVENT_TYPES.ENTRY }),
    () => KivoAnalytics.trackScreenView("Submit Entry - Success", { gameMode }),
    () => refferer && socialLink.markLinkConversion({ refferer, amount, entryId: id }),
    () =>
      taken && initialAmount && exceeds(initialAmount, taken) && showExcess(alerts, taken, sum(initialAmount, -taken)),
  ];
  for (const step of steps) {
    try {
      step();
    } catch (error) {
      logger.warn("[SubmitEntry]", error);
    }
  }
}
