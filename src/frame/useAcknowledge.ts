import { useIsFocused } from "@react-navigation/native";
import { useOnceRead } from "../foundation/effects/useOnceRead";
import { markAcknowledged } from "../foundation/money/outcomes";
import type { OutcomeNotice } from "../foundation/money/types";

/** For a screen that shows the outcome of payments. It acknowledges them once the user has read it. */
export function useAcknowledge(notices: readonly OutcomeNotice[] = []) {
  useOnceRead(useIsFocused() && notices.length > 0, () => void markAcknowledged(...notices));
}
