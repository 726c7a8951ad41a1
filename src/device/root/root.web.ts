import { holdBackSecondClicks } from "../presses/secondClick";
import { isInWebView } from "../webView/isInWebView";
import {
  keepFocusOnReplacing,
  keepFocusOnResting,
  pressWithSpaceBar,
  scrollWithoutFocus,
  showFocusWhole,
} from "./keyboard";
import { followOwnLinks } from "./links";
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
  holdBackSecondClicks();
  return App;
};
