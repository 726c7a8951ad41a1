import type { PropsWithChildren } from "react";
import { SearchIcon } from "../../design/icons/inputIcons";
import { Row } from "../../design/primitives/Box";

export const SEARCH_BAR_HEIGHT = 42;
/** The horizontal padding of a full-width bar. */
export const SEARCH_BAR_PADDING = 16;
export const SEARCH_BAR_PADDING_TOP = 8;

/** The frame that the bars of the lobby and the open search share. */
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
