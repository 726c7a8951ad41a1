import type { ScrollViewProps } from "react-native";

/** For what scrolls sideways inside a tab: in browsers the tabs would follow the finger too. */
export const ownSwipes: ScrollViewProps = { onTouchMove: (event) => event.stopPropagation() };
