// @ts-expect-error Only React Native Web has it. It accepts a view's props for any element.
import { unstable_createElement as createView } from "react-native";
import type * as ReactNativeSvg from "react-native-svg";
import type { SvgProps } from "./types";

/** The browser's own SVG elements have the same names and properties. */
const own = <Name extends keyof typeof ReactNativeSvg>(element: string) =>
  element as unknown as (typeof ReactNativeSvg)[Name];

export const Circle = own<"Circle">("circle");
export const ClipPath = own<"ClipPath">("clipPath");
export const Defs = own<"Defs">("defs");
export const FeColorMatrix = own<"FeColorMatrix">("feColorMatrix");
export const Filter = own<"Filter">("filter");
export const G = own<"G">("g");
export const Image = own<"Image">("image");
export const LinearGradient = own<"LinearGradient">("linearGradient");
export const Mask = own<"Mask">("mask");
export const Path = own<"Path">("path");
export const RadialGradient = own<"RadialGradient">("radialGradient");
export const Rect = own<"Rect">("rect");
export const Stop = own<"Stop">("stop");
export const Text = own<"Text">("text");

export const Svg = (props: SvgProps) => createView("svg", props);
