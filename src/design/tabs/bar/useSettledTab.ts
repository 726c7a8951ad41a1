import type { MaterialTopTabBarProps } from "@react-navigation/material-top-tabs";

/** On phones, the pager tells the navigator at once where a swipe leads. */
export const useSettledTab = (_tabBar: MaterialTopTabBarProps) => {};
