import { createContext, use } from "react";

export type OpenSearch = {
  /** What is looked for. It follows the typed text once that pauses. */
  query: string;
  /** The search still comes in, or goes already: its lists keep out of the way. */
  isMoving: boolean;
};

/** What the search hands to its pages. By a context, since a redraw of their navigator would stop a swipe. */
export const SearchContext = createContext<OpenSearch>({ query: "", isMoving: true });

export const useOpenSearch = () => use(SearchContext);
