import { useFocusEffect, useIsFocused, useNavigation, usePreventRemove } from "@react-navigation/native";
import { useCallback, useEffect } from "react";
import { createStore } from "zustand/vanilla";
import { useBackHandler } from "../design/screen/useBackHandler";
import { backButton } from "../device/backButton/backButton";
import { navigationRef } from "./navigation/navigationRef";

type Action = Readonly<{ type: string; payload?: object }>;

/** Whether the user asked to go back. A browser's back button restores the whole previous state. */
const isGoingBack = ({ type, payload }: Action) =>
  type === "GO_BACK" ||
  type === "POP" ||
  (type === "RESET" && payload !== undefined && "stale" in payload && payload.stale === false);

/**
 * The number of focused screens that are still working, or show an outcome that the user must see. The notice about an
 * excluded account waits for them, and for pending payments whose screens are covered.
 */
export const screensDelayingExclusionNotice = createStore(() => 0);

function delayExclusionNotice() {
  screensDelayingExclusionNotice.setState((count) => count + 1);
  return () => screensDelayingExclusionNotice.setState((count) => count - 1);
}

/**
 * Makes the notice about an excluded account wait for the calling screen. It doesn't wait while another screen covers
 * this one, because a covered screen is frozen and couldn't report the end of its work.
 */
export function useDelayExclusionNotice(isWorking: boolean) {
  const isActive = useIsFocused() && isWorking;
  useEffect(() => (isActive ? delayExclusionNotice() : undefined), [isActive]);
}

/**
 * Stops the user from going back while the calling screen works on something whose outcome they must see. When the
 * session ends, the screen still closes.
 */
export function usePreventLeaving(isWorking: boolean) {
  const navigation = useNavigation();
  useDelayExclusionNotice(isWorking);
  usePreventRemove(isWorking, ({ data: { action } }) => {
    if (!isGoingBack(action)) navigation.dispatch(action);
  });
}

/** Makes going back, by the header, the phone or the browser, lead to an earlier step of the calling screen first. */
export function useStepBack(goBack: (() => void) | undefined) {
  const navigation = useNavigation();
  // After a reload, a browser's back button opens the previous URL like a link, which `isGoingBack` can't recognize.
  useBackHandler(goBack);
  usePreventRemove(goBack !== undefined, ({ data: { action } }) => {
    if (goBack && navigation.isFocused() && isGoingBack(action)) goBack();
    // Other navigation goes on. It may go back from a later screen, and `navigation` would go back from this one instead.
    else navigationRef.dispatch(action);
  });
}

/** Disables Android's back button while the calling screen is focused. */
export const usePreventAndroidBackNavigation = (enabled = true) =>
  useFocusEffect(useCallback(() => (enabled ? backButton.disable() : undefined), [enabled]));
