import { useCallback, useRef } from "react";
import { AnalyticsEvent } from "../../foundation/analytics/events";
import KivoAnalytics from "../../foundation/analytics/KivoAnalytics";

/** What it means to leave a page, by a part of its address. The first that fits counts. */
const abortEvents = [
  ["authenticate", AnalyticsEvent.LOGIN_MFA_ABORTED],
  ["auth", AnalyticsEvent.LOGIN_ABORTED],
  ["registration", AnalyticsEvent.CREATION_EMAIL_ABORTED],
  ["promo-code-ra", AnalyticsEvent.CREATION_PHONE_NUMBER_ABORTED],
  ["verify-phone-number-ra", AnalyticsEvent.CREATION_MFA_ABORTED],
] as const;

/** Remembers the page that the visitor is on, and reports it when they give up there. */
export function useTrackAuth() {
  const address = useRef("");
  return {
    setAuthUrl: useCallback((url: string) => {
      address.current = url;
    }, []),
    handleTrackAbortAuth: useCallback(() => {
      const [, event] = abortEvents.find(([part]) => address.current.includes(part)) ?? [];
      if (event) KivoAnalytics.trackEvent(event);
    }, []),
  };
}
