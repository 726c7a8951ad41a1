import { isInWebView } from "../webView/isInWebView";
import { leaveLinksToPressHandlers, stopStrayClicks } from "./clicks";
import {
  pressOnceWithEnter,
  pressWithSpaceBar,
  restoreFocusAfterDisabling,
  restoreFocusAfterRemoval,
  scrollFocusIntoView,
  scrollFrontScreenWithKeys,
} from "./keyboard";
import type { ChooseRoot } from "./types";

const Nothing = () => null;

export const chooseRoot: ChooseRoot = (App) => {
  // A payment page in the app's own web view has returned to the app. The outer copy of the app handles that.
  if (isInWebView()) return Nothing;
  // These add what browsers and React Native Web lack for keyboards, links and double clicks.
  pressWithSpaceBar();
  pressOnceWithEnter();
  leaveLinksToPressHandlers();
  scrollFrontScreenWithKeys();
  scrollFocusIntoView();
  restoreFocusAfterDisabling();
  restoreFocusAfterRemoval();
  stopStrayClicks();
  return App;
};
