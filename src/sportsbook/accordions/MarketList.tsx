import { FlashList } from "@shopify/flash-list";
import type { UseQueryResult } from "@tanstack/react-query";
import { type ReactElement, type ReactNode, useState } from "react";
import { RememberedRow, type RowMemory } from "../../design/disclosure/rowMemory";
import { WhenLoaded } from "../../design/loading/WhenLoaded";
import { Box } from "../../design/primitives/Box";
import { useMovingRows } from "../../design/primitives/useSeenPress";
import { NarrowCellRenderer, narrowListStyle } from "../../design/screen/MaxWidthWrapper";
import { useForceRefresh } from "../../design/screen/useForceRefresh";
import { StickyView } from "../../design/tabs/StickyHeader";
import { TAB_HEIGHT } from "../../design/tabs/topTabBarOptions";
import { useStickyTabList } from "../../design/tabs/useStickyTabList";
import { showScrollIndicator } from "../../device/platform/platform";
import { useFetchOnResume } from "../../foundation/effects/resumeEffects";
import { useFetchOnConnection } from "../../foundation/realtime/useFetchOnConnection";
import { useTranslation } from "../../foundation/texts/texts";
import { BottomFooterRG } from "../../responsible-gaming/FooterRG";
import { MarketsUnavailable } from "./MarketsUnavailable";

const BAR_HEIGHT = 68;

export type MarketListProps<Item> = {
  /** The read of what is listed. */
  category: Pick<UseQueryResult, "data" | "error" | "isLoading" | "refetch">;
  /** Reads again what else the page shows. */
  readPage: () => Promise<unknown>;
  /** Whether a row of tabs stands below the page's header. */
  isTabBarVisible: boolean;
  /** Unique within the page. */
  tabKey: string;
  items: readonly Item[];
  /** Under it the list remembers what is open in the item's row. */
  idOf: (item: Item) => string;
  /** Rows of one kind look alike. */
  kindOf?: (item: Item) => string;
  renderItem: (item: Item, index: number) => ReactElement;
  /** Stays above the list when the header has gone. */
  bar?: ReactNode;
};

/** What one tab offers, below the page's header. */
export function MarketList<Item>({
  category,
  readPage,
  isTabBarVisible,
  tabKey,
  items,
  idOf,
  kindOf,
  renderItem,
  bar,
}: MarketListProps<Item>) {
  const { t } = useTranslation("league_hub_sbk");
  const [memory] = useState<RowMemory>(() => new Map());
  const { refetch: readMarkets } = category;
  useMovingRows(items.map(idOf).join());
  useFetchOnResume(readMarkets);
  useFetchOnConnection(readMarkets);
  const { forceRefreshing, onRefresh } = useForceRefresh(() => Promise.all([readPage(), readMarkets()]));
  const { scrollableProps, headerHeight, contentHeight } = useStickyTabList(tabKey, forceRefreshing, onRefresh, true);

  const barTop = headerHeight + (isTabBarVisible ? TAB_HEIGHT : 0);
  const paddingTop = barTop + (bar ? BAR_HEIGHT : 0);
  return (
    <>
      {bar ? (
        <StickyView style={{ top: barTop }}>
          <Box height={BAR_HEIGHT} backgroundColor="gray8">
            <Box flex={1} justifyContent="center" style={narrowListStyle}>
              {bar}
            </Box>
          </Box>
        </StickyView>
      ) : null}
      <FlashList
        {...scrollableProps}
        data={items}
        keyExtractor={idOf}
        getItemType={kindOf}
        renderItem={({ item, index }) => (
          <RememberedRow row={idOf(item)} memory={memory}>
            {renderItem(item, index)}
          </RememberedRow>
        )}
        ListEmptyComponent={
          <WhenLoaded query={category} retry={readMarkets}>
            {() => (
              <MarketsUnavailable
                offHeight={headerHeight}
                description={t("category_markets_unavailable_description")}
              />
            )}
          </WhenLoaded>
        }
        ListFooterComponent={category.isLoading ? null : <BottomFooterRG footerMarginTop="s64" />}
        ListFooterComponentStyle={{ flexGrow: 1 }}
        showsVerticalScrollIndicator={showScrollIndicator}
        CellRendererComponent={NarrowCellRenderer}
        contentContainerStyle={{
          ...narrowListStyle,
          flexGrow: 1,
          paddingHorizontal: 16,
          paddingTop,
          minHeight: contentHeight + paddingTop,
        }}
      />
    </>
  );
}
