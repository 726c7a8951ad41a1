export const SEARCH_BAR_HEIGHT = 42;

/** Leads from the lobby to the search for players. */
export const SearchBar = () => null;
