import { type ComponentProps, createContext, use } from "react";
import type Animated from "react-native-reanimated";
import type { EventV2 } from "../events/events";
import type { LeagueItem } from "./page/leagueItems";

export type LeaguePage = {
  selectedLeague: LeagueItem;
  /** The league's upcoming events in their order. */
  sortedEvents: EventV2[];
  /** The user waits for them; they are also read anew without being asked for. */
  loading: boolean;
  refresh: () => unknown;
  /** From the top of the screen to the row of tabs while nothing has scrolled. */
  translationDistance: number;
  /** Of the line below the tabs, which shows once their list has scrolled. */
  separatorStyles: ComponentProps<typeof Animated.View>["style"];
};

/** What the page hands to its tabs. By a context, since a redraw of the tabs' navigator would stop a swipe. */
export const LeaguePageContext = createContext<LeaguePage | undefined>(undefined);

export function useLeaguePage() {
  const page = use(LeaguePageContext);
  if (!page) throw new Error("A league's tabs stand in its page.");
  return page;
}
