import { Platform, type ScrollViewProps } from "react-native";

/** Lets a browser's keyboard scroll a view that may hold nothing else to focus. */
export const keysScroll: ScrollViewProps = Platform.select({ web: { tabIndex: 0 }, default: {} });
