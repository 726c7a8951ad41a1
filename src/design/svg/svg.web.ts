// @ts-expect-error Only React Native Web has it. It accepts a view's props for any element.
import { unstable_createElement as createView } from "react-native";
import type * as ReactNativeSvg from "react-native-svg";
import type { SvgProps } from "./types";

/** The browser's own SVG elements have the same properties as React Native SVG's. Their names start with a small letter. */
const browserElement = <Name extends keyof typeof ReactNativeSvg>(element: string) =>
  element as unknown as (typeof ReactNativeSvg)[Name];

export const Circle = browserElement<"Circle">("circle");
export const ClipPath = browserElement<"ClipPath">("clipPath");
export const Defs = browserElement<"Defs">("defs");
export const FeColorMatrix = browserElement<"FeColorMatrix">("feColorMatrix");
export const Filter = browserElement<"Filter">("filter");
export const G = browserElement<"G">("g");
export const Image = browserElement<"Image">("image");
export const LinearGradient = browserElement<"LinearGradient">("linearGradient");
export const Mask = browserElement<"Mask">("mask");
export const Path = browserElement<"Path">("path");
export const RadialGradient = browserElement<"RadialGradient">("radialGradient");
export const Rect = browserElement<"Rect">("rect");
export const Stop = browserElement<"Stop">("stop");
export const Text = browserElement<"Text">("text");

/** Screen readers skip drawings without a label. Browsers would announce each of them as an image. */
export const Svg = (props: SvgProps) => createView("svg", { "aria-hidden": !props["aria-label"], ...props });
