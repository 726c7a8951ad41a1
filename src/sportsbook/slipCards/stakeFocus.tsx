import { type ComponentRef, useEffect, useRef } from "react";
import { View, type ViewProps } from "react-native";
import { moveFocus } from "../../design/screen/focus";
import { isWeb } from "../../device/platform/platform";
import { useSbkBetSlipStore } from "../betslip/betSlipStore";

type StakeField = { focus: (options: FocusOptions) => void };

/** The mounted stake fields, or the notices that replace them, by bet id. */
const stakeFields = new Map<string, StakeField>();

/** Whether the pad is open for this bet. */
export const useIsStakeEdited = (betId: string) =>
  useSbkBetSlipStore(({ editBetId, showKeyboard }) => showKeyboard && editBetId === betId);

/** Returns a function that removes the field again. */
export function addStakeField(betId: string, field: StakeField) {
  stakeFields.set(betId, field);
  const { editBetId, showKeyboard } = useSbkBetSlipStore.getState();
  const isEdited = showKeyboard && editBetId === betId;
  // While a stake is typed, its field may be replaced by a notice and return later. Browsers drop the focus with what is replaced.
  if (isWeb && isEdited && document.activeElement === document.body) field.focus({ preventScroll: true });
  return () => void stakeFields.delete(betId);
}

/** Focuses a stake, which opens the pad. A browser must not scroll to it: that would displace a tab that is still sliding in. */
export const focusStake = (betId: string) => stakeFields.get(betId)?.focus({ preventScroll: true });

/** A notice that is shown, and focused, instead of a bet's stake field. Screen readers announce it if the stake is being typed. */
export function FocusableStakeNotice({ betId, ...view }: ViewProps & { betId: string }) {
  const notice = useRef<ComponentRef<typeof View>>(null);
  const isEdited = useIsStakeEdited(betId);
  useEffect(() => addStakeField(betId, { focus: () => notice.current && moveFocus(notice.current) }), [betId]);
  return <View role={isEdited ? "alert" : undefined} {...view} ref={notice} tabIndex={-1} />;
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
