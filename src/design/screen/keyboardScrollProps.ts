import { Platform, type ScrollViewProps } from "react-native";

/** Lets the keyboard focus and scroll a scroll view in browsers, even if nothing in it can be focused. */
export const keyboardScrollProps: ScrollViewProps = Platform.select({ web: { tabIndex: 0 }, default: {} });
