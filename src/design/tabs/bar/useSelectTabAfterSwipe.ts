import type { MaterialTopTabBarProps } from "@react-navigation/material-top-tabs";

/**
 * In browsers, this selects the tab that a swipe leads to. Phones need nothing: their pager tells the navigator at once.
 */
export const useSelectTabAfterSwipe = (_tabBar: MaterialTopTabBarProps) => {};
