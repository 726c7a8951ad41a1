import { useNavigation } from "@react-navigation/native";
import { useCallback, useEffectEvent, useState } from "react";
import { useIsSheetOpen } from "../design/sheets/useModals";
import { useResumeEffect } from "../foundation/effects/resumeEffects";
import type { OutcomeNotice } from "../foundation/money/types";

/** In milliseconds. */
const FIRST_PAUSE = 2000;
const LONGEST_PAUSE = 5 * 60_000;

type Look = (isInFront: () => boolean) => Promise<boolean>;

/**
 * Calls `look` whenever the screen is focused, and then at growing intervals for as long as it returns true. A changed
 * `subject` starts again. It pauses without a subject, and while a sheet is open.
 */
export function usePolling(subject: string | undefined, look: Look) {
  const { isFocused } = useNavigation();
  const isCovered = useIsSheetOpen();
  const lookNow = useEffectEvent(look);
  useResumeEffect(
    useCallback(() => {
      if (subject === undefined || isCovered) return;
      let timer: ReturnType<typeof setTimeout> | undefined;
      let isInFront = true;
      async function lookOn(pause: number) {
        const isMoreToSee = await lookNow(() => isInFront && isFocused());
        if (isMoreToSee && isInFront) timer = setTimeout(() => lookOn(Math.min(2 * pause, LONGEST_PAUSE)), pause);
      }
      void lookOn(FIRST_PAUSE);
      return () => {
        isInFront = false;
        clearTimeout(timer);
      };
    }, [subject, isCovered, isFocused]),
  );
}

type Told = { notices?: readonly OutcomeNotice[] };

/**
 * For a payment's message that may appear before the outcome is known. Once `find` returns the outcome, it replaces the
 * message.
 */
export function usePolledOutcome<Outcome extends Told>(
  first: Outcome | undefined,
  find: (notice: OutcomeNotice, told: Outcome) => Promise<Outcome | undefined>,
) {
  const [found, setFound] = useState<Outcome>();
  const outcome = found ?? first;
  const open = outcome?.notices?.find(({ shown }) => shown === "unknown");
  usePolling(open && JSON.stringify(open), async () => {
    const next = open && outcome && (await find(open, outcome));
    if (next) setFound(next);
    return !next;
  });
  return outcome;
}
