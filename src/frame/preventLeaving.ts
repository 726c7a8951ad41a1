import { useFocusEffect, useIsFocused, useNavigation, usePreventRemove } from "@react-navigation/native";
import { useCallback, useEffect } from "react";
import { createStore } from "zustand/vanilla";
import { useBackHandler } from "../design/screen/useBackHandler";
import { backButton } from "../device/backButton/backButton";
import { navigationRef } from "./navigation/navigationRef";

type Action = Readonly<{ type: string; payload?: object }>;

/** Whether the user asked to go back. A browser's back button restores the whole previous state. */
const goesBack = ({ type, payload }: Action) =>
  type === "GO_BACK" ||
  type === "POP" ||
  (type === "RESET" && payload !== undefined && "stale" in payload && payload.stale === false);

/**
 * The number of focused screens with an outcome that the user hasn't seen yet. The notice about an excluded account
 * waits for them, and for payments whose screens are covered.
 */
export const screensWithUnreadOutcome = createStore(() => 0);

function countScreen() {
  screensWithUnreadOutcome.setState((count) => count + 1);
  return () => screensWithUnreadOutcome.setState((count) => count - 1);
}

/**
 * Makes the notice about an excluded account wait for the calling screen. It doesn't wait while the screen is covered,
 * because a frozen screen couldn't tell when its work has ended.
 */
export function useDelayExclusionNotice(isWorking: boolean) {
  const isActive = useIsFocused() && isWorking;
  useEffect(() => (isActive ? countScreen() : undefined), [isActive]);
}

/**
 * Keeps the user on the calling screen until there is an outcome that they must see. The end of a session still closes
 * it.
 */
export function usePreventLeaving(isWorking: boolean) {
  const navigation = useNavigation();
  useDelayExclusionNotice(isWorking);
  usePreventRemove(isWorking, ({ data: { action } }) => {
    if (!goesBack(action)) navigation.dispatch(action);
  });
}

/** Makes going back, by the header, the phone or the browser, lead to an earlier step of the calling screen first. */
export function useStepBack(goBack: (() => void) | undefined) {
  const navigation = useNavigation();
  // After a reload, a browser's back button opens a URL, like a link.
  useBackHandler(goBack);
  usePreventRemove(goBack !== undefined, ({ data: { action } }) => {
    if (goBack && navigation.isFocused() && goesBack(action)) goBack();
    // Navigation from another screen isn't ours to stop. Dispatched from here, it would count as from this screen.
    else navigationRef.dispatch(action);
  });
}

/** Disables Android's back button while the calling screen is focused. */
export const usePreventAndroidBackNavigation = (enabled = true) =>
  useFocusEffect(useCallback(() => (enabled ? backButton.ignore() : undefined), [enabled]));
