import { useIsFocused } from "@react-navigation/native";
import { createContext, use, useDeferredValue } from "react";

type SearchState = {
  /** The typed text, debounced. */
  query: string;
  /** True while the search animates in or out. Its lists wait until it is done. */
  isAnimating: boolean;
};

/** Passes the search to its tabs. Props would have to render the tabs' navigator again, which interrupts a swipe. */
export const SearchContext = createContext<SearchState>({ query: "", isAnimating: true });

/** Returns the search's state. The focused tab gets a new query at once, the others when React has time. */
export function useSearchContext(): SearchState {
  const { query, isAnimating } = use(SearchContext);
  const deferredQuery = useDeferredValue(query);
  return { query: useIsFocused() ? query : deferredQuery, isAnimating };
}
