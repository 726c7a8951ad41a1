import { useIsFocused } from "@react-navigation/native";
import { View, type ViewProps } from "react-native";
import { common } from "../tokens/common";
import { useInert } from "./focus";

/** Wraps each screen of a navigator, so that keyboard and screen reader reach only the focused one. */
export const InertUnlessFocused = (props: ViewProps) => (
  <View {...props} {...useInert(!useIsFocused())} style={common.flex} />
);
