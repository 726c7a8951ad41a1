import { useIsFocused } from "@react-navigation/native";
import { useSyncExternalStore } from "react";
import { Box } from "../../../design/primitives/Box";
import { isWeb } from "../../../device/platform/platform";
import { navigationRef } from "../../../frame/navigation/navigationRef";
import { SearchBar } from "../../search/SearchBar";
import { SEARCH_BAR_HEIGHT, SEARCH_BAR_PADDING_TOP } from "../../search/SearchField";

const listen = (onChange: () => void) => navigationRef.addListener("state", onChange);

function isSearchOpen() {
  const state = navigationRef.isReady() ? navigationRef.getRootState() : undefined;
  return state?.routes[state.index].name === "SearchScreen";
}

/** The row of the search bar. The open search lies over the lobby and has a bar of its own in the same place. */
export function SearchContainer() {
  const isFocused = useIsFocused();
  const isOpen = useSyncExternalStore(listen, isSearchOpen);
  const isShown = isWeb ? isFocused : !isOpen;
  return (
    <Box backgroundColor="gray8" paddingBottom="s12" style={{ paddingTop: SEARCH_BAR_PADDING_TOP }}>
      {isShown ? <SearchBar /> : <Box height={SEARCH_BAR_HEIGHT} />}
    </Box>
  );
}
