import { createElement } from "react";
import { KeyboardAvoidingView, View, type ViewProps } from "react-native";
import { isAndroid } from "../platform/platform";
import { beginPress, endPress, isSecondPress } from "../presses/secondPress";
import type { ChooseRoot } from "./types";

const wholeWindow: ViewProps = {
  style: { flex: 1 },
  onStartShouldSetResponderCapture: ({ nativeEvent }) => {
    beginPress(nativeEvent.pageX, nativeEvent.pageY);
    // What is taken here reaches no button. Lists scroll all the same.
    return isSecondPress();
  },
  onTouchEndCapture: ({ nativeEvent }) => endPress(nativeEvent.pageX, nativeEvent.pageY),
};

/** Android draws its keyboard over the app, so the app makes room for it. On iOS each screen does so by itself. */
export const chooseRoot: ChooseRoot = (App) => () =>
  isAndroid
    ? createElement(KeyboardAvoidingView, { behavior: "padding", ...wholeWindow }, createElement(App))
    : createElement(View, wholeWindow, createElement(App));
