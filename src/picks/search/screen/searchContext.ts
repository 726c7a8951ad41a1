import { useIsFocused } from "@react-navigation/native";
import { createContext, use, useDeferredValue } from "react";

type SearchState = {
  /** What is looked for. It follows the typed text once that pauses. */
  query: string;
  /** The search still comes in, or goes already: its lists keep out of the way. */
  isAnimating: boolean;
};

/** What the search hands to its pages. By a context, since a redraw of their navigator would stop a swipe. */
export const SearchContext = createContext<SearchState>({ query: "", isAnimating: true });

/** The page in front follows what is typed at once. Those at its sides do when there is time. */
export function useSearchContext(): SearchState {
  const { query, isAnimating } = use(SearchContext);
  const lateQuery = useDeferredValue(query);
  return { query: useIsFocused() ? query : lateQuery, isAnimating };
}
