import type { ReactElement } from "react";
import { AnalyticsEvent } from "../../../foundation/analytics/events";
import KivoAnalytics from "../../../foundation/analytics/KivoAnalytics";

/** Reports a press under the button's text, or under its tag when the label is an element. */
export function reportPress(label: string | ReactElement, analyticsTag?: string) {
  const button = typeof label === "string" ? label : analyticsTag;
  if (!button) return;
  KivoAnalytics.trackEvent(AnalyticsEvent.CLICK, {
    button,
    isPickButton: analyticsTag ? analyticsTag.includes("isPickButton") : undefined,
  });
}
