import type { PropsWithChildren } from "react";
import { SearchIcon } from "../../design/icons/inputIcons";
import { Row } from "../../design/primitives/Box";

export const SEARCH_BAR_HEIGHT = 42;
/** On each side of a bar that has the whole width. */
export const SEARCH_BAR_PADDING = 16;
/** From the device's upper edge down to the open search's bar. */
export const SEARCH_BAR_PADDING_TOP = 8;

/** The look of the search bar, on the lobby and in the open search. */
export const SearchField = ({ children }: PropsWithChildren) => (
  <Row
    height={SEARCH_BAR_HEIGHT}
    alignItems="center"
    gap="s8"
    paddingHorizontal="s12"
    borderRadius="r12"
    backgroundColor="gray6"
  >
    <SearchIcon />
    {children}
  </Row>
);
