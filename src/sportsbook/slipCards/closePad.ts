import { useSbkBetSlipStore } from "../betslip/betSlipStore";

export const closePad = () => useSbkBetSlipStore.getState().actions.setShowKeyboard(false);

// A browser clicks whatever holds both ends of a press: the card, if the pressed field has moved away meanwhile.
let hasBegunOnFields = false;

/** For what holds a bet's fields: a press on them leaves the pad open. */
export const fieldsPress = {
  onPressIn() {
    hasBegunOnFields = true;
  },
  onPress() {},
};

/** For the card around the fields: a press beside them means that the stake is typed. */
export const cardPress = {
  onPressIn() {
    hasBegunOnFields = false;
  },
  onPress() {
    if (!hasBegunOnFields) closePad();
  },
};
