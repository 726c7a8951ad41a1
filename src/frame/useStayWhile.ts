import { useIsFocused, useNavigation, usePreventRemove } from "@react-navigation/native";
import { useEffect } from "react";
import { createStore } from "zustand/vanilla";
import { useBackHandler } from "../design/screen/useBackHandler";
import { navigationRef } from "./navigation/navigationRef";

type Action = Readonly<{ type: string; payload?: object }>;

/** The user's own wish to go back. A browser's button brings back the whole former state. */
const goesBack = ({ type, payload }: Action) =>
  type === "GO_BACK" ||
  type === "POP" ||
  (type === "RESET" && payload !== undefined && "stale" in payload && payload.stale === false);

/**
 * Whether the screen in front works on what the user must hear of, or tells it. The notice of an excluded account waits for
 * that, and for payments whose screens are covered.
 */
export const screensAtWork = createStore(() => 0);

function noteWork() {
  screensAtWork.setState((count) => count + 1);
  return () => screensAtWork.setState((count) => count - 1);
}

/** Lets that notice wait for the calling screen. Covered, it lets go: once frozen, it couldn't. */
export function useHeardFirst(isWorking: boolean) {
  const isHeard = useIsFocused() && isWorking;
  useEffect(() => (isHeard ? noteWork() : undefined), [isHeard]);
}

/** Keeps the user on the calling screen while it works on what they must hear of. The end of a session goes on. */
export function useStayWhile(isWorking: boolean) {
  const navigation = useNavigation();
  useHeardFirst(isWorking);
  usePreventRemove(isWorking, ({ data: { action } }) => {
    if (!goesBack(action)) navigation.dispatch(action);
  });
}

/** Has the user go back to an earlier step of the calling screen first, by its header, the phone's or the browser's. */
export function useStepBack(goBack: (() => void) | undefined) {
  const navigation = useNavigation();
  // Once its page was reloaded, a browser's button leads to an address, like a link.
  useBackHandler(goBack);
  usePreventRemove(goBack !== undefined, ({ data: { action } }) => {
    if (goBack && navigation.isFocused() && goesBack(action)) goBack();
    // Whoever leaves a later screen for an earlier one passes by. Sent from here, it would count from this screen.
    else navigationRef.dispatch(action);
  });
}
