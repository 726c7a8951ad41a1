import { useNavigation } from "@react-navigation/native";
import { type ComponentRef, useEffect, useRef } from "react";
import { View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { SearchIcon } from "../../design/icons/inputIcons";
import { Text } from "../../design/primitives/Text";
import { Touchable } from "../../design/primitives/Touchable";
import { MaxWidthWrapper } from "../../design/screen/MaxWidthWrapper";
import { AnalyticsEvent } from "../../foundation/analytics/events";
import KivoAnalytics from "../../foundation/analytics/KivoAnalytics";
import { useTranslation } from "../../foundation/texts/texts";
import { prefetchScreens } from "../../frame/navigation/prefetchScreens";
import { PRODUCT_SWITCH_BUTTON_HEIGHT } from "../../frame/ProductSwitch";
import { searchScreen } from "./lazySearchScreen";
import { SEARCH_BAR_PADDING, SEARCH_BAR_PADDING_TOP, searchFieldStyle } from "./searchFieldStyle";

/** Opens the search from the lobby. The search's own bar starts its animation from this one's position. */
export function SearchBar() {
  const { t } = useTranslation("search");
  const navigation = useNavigation();
  const { top } = useSafeAreaInsets();
  const bar = useRef<ComponentRef<typeof View>>(null);
  useEffect(() => prefetchScreens([searchScreen]), []);
  const openSearch = () => {
    KivoAnalytics.trackEvent(AnalyticsEvent.SEARCH_OPEN);
    bar.current?.measureInWindow((_x, y) => {
      // The open search adds the safe area and its own padding to this position. 0 means that the bar couldn't be measured: if the lobby
      // isn't scrolled, it is right below the product switch.
      const searchBarPosition = y ? y - top - SEARCH_BAR_PADDING_TOP : PRODUCT_SWITCH_BUTTON_HEIGHT;
      navigation.navigate("SearchScreen", { searchBarPosition });
    });
  };
  return (
    <MaxWidthWrapper>
      <View ref={bar} collapsable={false} style={{ paddingHorizontal: SEARCH_BAR_PADDING }}>
        <Touchable
          role="button"
          activeOpacity={0.7}
          onPress={openSearch}
          style={searchFieldStyle}
          testID="lobbySearchBar"
        >
          <SearchIcon />
          <Text variant="bodyMedium" color="gray3">
            {t("placeholder")}
          </Text>
        </Touchable>
      </View>
    </MaxWidthWrapper>
  );
}
