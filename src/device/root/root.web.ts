import { isInWebView } from "../webView/isInWebView";
import { leaveLinksToPressHandlers, stopStrayClicks } from "./clicks";
import {
  pressWithSpaceBar,
  restoreFocusAfterDisabling,
  restoreFocusAfterReplacing,
  scrollFocusIntoView,
  scrollWithoutFocus,
} from "./keyboard";
import type { ChooseRoot } from "./types";

const Nothing = () => null;

export const chooseRoot: ChooseRoot = (App) => {
  // A payment page in the app's own web view has returned to the app. The outer copy of the app handles that.
  if (isInWebView()) return Nothing;
  pressWithSpaceBar();
  leaveLinksToPressHandlers();
  scrollWithoutFocus();
  scrollFocusIntoView();
  restoreFocusAfterDisabling();
  restoreFocusAfterReplacing();
  stopStrayClicks();
  return App;
};
