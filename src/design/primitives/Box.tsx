import type { createBox } from "@shopify/restyle";
import type { ComponentProps } from "react";
import { type TouchableOpacityProps, View } from "react-native";
import type { Theme } from "../tokens/theme";
import { Touchable } from "./Touchable";
import { createThemedNames, useThemedProps } from "./themedProps";

export type BoxProps = ComponentProps<ReturnType<typeof createBox<Theme>>>;
export type TouchableBoxProps = ComponentProps<ReturnType<typeof createBox<Theme, TouchableOpacityProps>>>;

const names = createThemedNames();

export const Box = (props: BoxProps) => <View {...useThemedProps(names, props)} />;

export const Row = (props: BoxProps) => <View {...useThemedProps(names, { ...props, flexDirection: "row" })} />;

/** A box that takes presses and fades under the finger. */
export const TouchableBox = (props: TouchableBoxProps) => <Touchable {...useThemedProps(names, props)} />;
