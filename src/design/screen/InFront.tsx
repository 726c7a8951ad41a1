import { useIsFocused } from "@react-navigation/native";
import { View, type ViewProps } from "react-native";
import { common } from "../tokens/common";
import { useBehind } from "./useBehind";

/** Stands around each screen of a navigator. Keyboard and screen reader reach only the one that is in front. */
export const InFront = (props: ViewProps) => <View {...props} {...useBehind(!useIsFocused())} style={common.flex} />;
