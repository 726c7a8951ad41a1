import { type ComponentProps, createContext, use } from "react";
import type Animated from "react-native-reanimated";
import type { EventV2 } from "../events/events";
import type { LeagueItem } from "./page/sections";

export type LeaguePage = {
  selectedLeague: LeagueItem;
  sortedEvents: EventV2[];
  /** True during a refresh that the user has requested. */
  loading: boolean;
  refresh: () => unknown;
  /** The distance from the top of the screen to the tabs before any scrolling. */
  translationDistance: number;
  /** Styles the line below the tabs, which appears when their list is scrolled. */
  separatorStyles: ComponentProps<typeof Animated.View>["style"];
};

/** Passes the page's data to its tabs. A context, because rendering the tabs' navigator would interrupt a swipe. */
export const LeaguePageContext = createContext<LeaguePage | undefined>(undefined);

export function useLeaguePage() {
  const page = use(LeaguePageContext);
  if (!page) throw new Error("useLeaguePage needs a LeaguePageContext");
  return page;
}
