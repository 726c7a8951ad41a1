import { isInWebView } from "../webView/isInWebView";
import { followOwnLinks, stopStrayClicks } from "./clicks";
import {
  keepFocusOnReplacing,
  keepFocusOnResting,
  pressWithSpaceBar,
  scrollWithoutFocus,
  showFocusWhole,
} from "./keyboard";
import type { ChooseRoot } from "./types";

const Nothing = () => null;

export const chooseRoot: ChooseRoot = (App) => {
  if (isInWebView()) return Nothing;
  pressWithSpaceBar();
  followOwnLinks();
  scrollWithoutFocus();
  showFocusWhole();
  keepFocusOnResting();
  keepFocusOnReplacing();
  stopStrayClicks();
  return App;
};
