import { useNavigation } from "@react-navigation/native";
import { useCallback, useEffectEvent } from "react";
import { useIsSheetOpen } from "../design/sheets/useModals";
import { useResumeEffect } from "../foundation/effects/resumeEffects";

/** In ms. */
const FIRST_PAUSE = 2000;
const LONGEST_PAUSE = 5 * 60_000;

type Look = (isInFront: () => boolean) => Promise<boolean>;

/**
 * Looks each time the screen comes to the front, and from then on less and less often, for as long as `look` returns that
 * something is still to be seen. Another `subject` is looked for afresh; without one it rests, and also below a sheet.
 */
export function useLookAgain(subject: string | undefined, look: Look) {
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
