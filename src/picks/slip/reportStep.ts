import type { PlainEvent } from "../../foundation/analytics/events";
import KivoAnalytics from "../../foundation/analytics/KivoAnalytics";
import { trackRUMAction } from "../../foundation/logging/monitoring";

/** Tells analytics and monitoring of a decision about the slip. */
export function reportStep(event: PlainEvent) {
  KivoAnalytics.trackEvent(event);
  trackRUMAction(event);
}
