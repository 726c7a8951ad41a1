import { useNavigation } from "@react-navigation/native";
import { useCallback, useEffectEvent, useRef, useState } from "react";
import { useIsSheetOpen } from "../design/sheets/useModals";
import { useResumeEffect } from "../foundation/effects/resumeEffects";
import type { OutcomeNotice } from "../foundation/money/types";
import { SignedOutError } from "../foundation/stores/userData";

/** The first and the longest pause between two polls, in milliseconds. */
const FIRST_PAUSE = 2000;
const LONGEST_PAUSE = 60_000;

/** Returns whether to poll again. `isInFront` tells whether the user still sees the screen. */
type Poll = (isInFront: () => boolean) => Promise<boolean>;

/**
 * Calls `poll` whenever the screen is focused, and then at growing intervals for as long as it returns true. A changed
 * `subject` starts again. It pauses without a subject, and while a sheet is open, and stops when the user has signed out.
 */
export function usePolling(subject: string | undefined, poll: Poll) {
  const { isFocused } = useNavigation();
  const isCovered = useIsSheetOpen();
  const pollNow = useEffectEvent(poll);
  const stopPolling = useRef(() => {});
  useResumeEffect(
    useCallback(() => {
      stopPolling.current(); // after a return to the app, the previous polls still go on
      if (subject === undefined || isCovered) return;
      let timer: ReturnType<typeof setTimeout> | undefined;
      let isInFront = true;
      async function pollRepeatedly(pause: number) {
        const shouldContinue = await pollNow(() => isInFront && isFocused()).catch((error) => {
          if (!(error instanceof SignedOutError)) throw error;
          return false;
        });
        if (shouldContinue && isInFront)
          timer = setTimeout(() => pollRepeatedly(Math.min(2 * pause, LONGEST_PAUSE)), pause);
      }
      void pollRepeatedly(FIRST_PAUSE);
      stopPolling.current = () => {
        isInFront = false;
        clearTimeout(timer);
      };
      return () => stopPolling.current();
    }, [subject, isCovered, isFocused]),
  );
}

/** Notices identify the payments that an outcome is about. `shown` is what the user has been told about a payment. */
type WithNotices = { notices?: readonly OutcomeNotice[] };

/**
 * Returns a payment's outcome for the screen that shows it. If the outcome is unknown at first, searches for it with `find` again and
 * again, until that returns one.
 */
export function usePolledOutcome<Outcome extends WithNotices>(
  initialOutcome: Outcome | undefined,
  find: (notice: OutcomeNotice, current: Outcome) => Promise<Outcome | undefined>,
) {
  const [newOutcome, setNewOutcome] = useState<Outcome>();
  const outcome = newOutcome ?? initialOutcome;
  const pendingNotice = outcome?.notices?.find(({ shown }) => shown === "unknown");
  usePolling(pendingNotice && JSON.stringify(pendingNotice), async () => {
    const next = pendingNotice && outcome && (await find(pendingNotice, outcome));
    if (next) setNewOutcome(next);
    return !next;
  });
  return outcome;
}
