import { type ComponentRef, useEffect, useRef } from "react";
import { View, type ViewProps } from "react-native";
import { moveFocus } from "../../design/screen/focus";
import { useSbkBetSlipStore } from "../betslip/betSlipStore";

/** The mounted stake fields, or the notices that replace them, by bet id. */
export const stakeFields = new Map<string, { focus: (options: FocusOptions) => void }>();

/** Focuses a stake, which opens the pad. A browser must not scroll to it: that would displace a tab that is still sliding in. */
export const focusStake = (betId: string) => stakeFields.get(betId)?.focus({ preventScroll: true });

/** A notice that is shown, and focused, instead of a bet's stake field. */
export function FocusableStakeNotice({ betId, ...view }: ViewProps & { betId: string }) {
  const notice = useRef<ComponentRef<typeof View>>(null);
  useEffect(() => {
    stakeFields.set(betId, { focus: () => notice.current && moveFocus(notice.current) });
    return () => void stakeFields.delete(betId);
  }, [betId]);
  return <View {...view} ref={notice} tabIndex={-1} />;
}

export const closePad = () => useSbkBetSlipStore.getState().actions.setShowKeyboard(false);

// A press on a stake field opens the pad, which may move the field away before the release. A browser then reports a click on the
// card around the field, and that click must not close the pad again.
let hasPressStartedOnFields = false;

/** Props for the parent of a bet's fields. A press on them leaves the pad open. */
export const keepPadOpenOnPress = {
  onPressIn() {
    hasPressStartedOnFields = true;
  },
  // Takes the press, so that the card around the fields doesn't receive it.
  onPress() {},
};

/** Props for the card around the fields. A press beside them closes the pad. */
export const closePadOnPress = {
  onPressIn() {
    hasPressStartedOnFields = false;
  },
  onPress() {
    if (!hasPressStartedOnFields) closePad();
  },
};
