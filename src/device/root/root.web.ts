import { isInWebView } from "../webView/isInWebView";
import { pressWithSpaceBar } from "./spaceBar";
import type { ChooseRoot } from "./types";

const Nothing = () => null;

export const chooseRoot: ChooseRoot = (App) => {
  if (isInWebView()) return Nothing;
  pressWithSpaceBar();
  return App;
};
