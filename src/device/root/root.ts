import { createElement } from "react";
import { KeyboardAvoidingView, View, type ViewProps } from "react-native";
import { isAndroid } from "../platform/platform";
import { endTap, isStrayTap, startTap } from "../presses/strayTaps";
import type { ChooseRoot } from "./types";

/** Fills the window, and ignores stray taps. */
const rootViewProps: ViewProps = {
  style: { flex: 1 },
  onStartShouldSetResponderCapture: ({ nativeEvent }) => {
    startTap(nativeEvent.pageX, nativeEvent.pageY);
    // A responder that captures the touch keeps it from all buttons. Lists still scroll.
    return isStrayTap();
  },
  onTouchEndCapture: ({ nativeEvent }) => endTap(nativeEvent.pageX, nativeEvent.pageY),
};

/** Android's keyboard covers the app, so the root makes room for it. On iOS the screens with fields do that. */
export const chooseRoot: ChooseRoot = (App) => () =>
  isAndroid
    ? createElement(KeyboardAvoidingView, { behavior: "padding", ...rootViewProps }, createElement(App))
    : createElement(View, rootViewProps, createElement(App));
