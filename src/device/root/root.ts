import { createElement } from "react";
import { KeyboardAvoidingView } from "react-native";
import { isAndroid } from "../platform/platform";
import type { ChooseRoot } from "./types";

const wholeWindow = { flex: 1 };

/** Android draws its keyboard over the app, so the app makes room for it. On iOS each screen does so by itself. */
export const chooseRoot: ChooseRoot = (App) =>
  isAndroid
    ? () => createElement(KeyboardAvoidingView, { behavior: "padding", style: wholeWindow }, createElement(App))
    : App;
