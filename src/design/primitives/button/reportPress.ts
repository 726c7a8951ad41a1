import type { ReactElement } from "react";
import { analytics } from "../../../device/analytics/analytics";

/** Reports a press under the button's text, or under its tag when the label is an element. */
export function reportPress(label: string | ReactElement, analyticsTag?: string) {
  const button = typeof label === "string" ? label : analyticsTag;
  if (!button) return;
  analytics.logEvent("click", {
    button,
    ...(analyticsTag && { isPickButton: analyticsTag.includes("isPickButton") }),
  });
}
