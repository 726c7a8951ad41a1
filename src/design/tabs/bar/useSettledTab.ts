import type { MaterialTopTabBarProps } from "@react-navigation/material-top-tabs";

/** A phone's pager tells the navigator at once where a swipe leads. */
export const useSettledTab = (_tabBar: MaterialTopTabBarProps) => {};
