import { isInWebView } from "../webView/isInWebView";
import type { ChooseRoot } from "./types";

const Nothing = () => null;

export const chooseRoot: ChooseRoot = (App) => (isInWebView() ? Nothing : App);
