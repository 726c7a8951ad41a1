import { useIsFocused, useRoute } from "@react-navigation/native";
import { useEffect, useEffectEvent } from "react";
import { useIsSheetOpen } from "../design/sheets/useModals";
import { onButtonPress } from "../device/presses/buttonPresses";
import { useOnceRead } from "../foundation/effects/useOnceRead";
import { markAcknowledged } from "../foundation/money/outcomes";
import type { OutcomeNotice } from "../foundation/money/types";

/**
 * For a screen that shows the outcome of payments. It acknowledges them once the user has read it, or has pressed a button of
 * it. Covered by a sheet or another screen, or taken away, it hasn't been read.
 */
export function useAcknowledge(notices: readonly OutcomeNotice[] = []) {
  const { key } = useRoute();
  const isCovered = useIsSheetOpen();
  const isRead = useIsFocused() && !isCovered && notices.length > 0;
  const acknowledge = () => void markAcknowledged(...notices);

  useOnceRead(isRead ? JSON.stringify(notices) : undefined, acknowledge);
  const hearPress = useEffectEvent((screen?: string) => {
    if (screen === key) acknowledge();
  });
  useEffect(() => (isRead ? onButtonPress((screen) => hearPress(screen)) : undefined), [isRead]);
}
