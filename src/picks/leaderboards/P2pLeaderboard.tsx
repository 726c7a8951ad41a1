import { type ParamListBase, useRoute } from "@react-navigation/native";
import { createContext, use } from "react";
import { useWindowDimensions, type ViewStyle } from "react-native";
import { InfoOutlineIcon } from "../../design/icons/infoIcons";
import { Touchable } from "../../design/primitives/Touchable";
import { ScreenNavBar } from "../../design/screen/ScreenNavBar";
import { sheetMargin } from "../../design/sheets/sheetMargin";
import { createTopTabs, TAB_BAR_ITEM_STYLE, TOP_TAB_BAR_CONFIG, TopTabBar } from "../../design/tabs/topTabs";
import { common } from "../../design/tokens/common";
import { designSystem } from "../../design/tokens/designSystem";
import { isWeb } from "../../device/platform/platform";
import { useTranslation } from "../../foundation/texts/texts";
import type { Leaderboard } from "./board";
import { P2pLeaderboardContent } from "./table/P2pLeaderboardContent";

const Tabs = createTopTabs<ParamListBase>();

const BoardsContext = createContext<Record<string, Leaderboard>>({});

function BoardPage() {
  const boardsByName = use(BoardsContext);
  const { name } = useRoute();
  return <P2pLeaderboardContent entries={boardsByName[name]?.entries ?? []} />;
}

/** Up to four tabs fill the width, and further ones can be scrolled to. On small phones, their names only fit without padding. */
function getTabSize(count: number, availableWidth: number): ViewStyle {
  if (count >= 10) return { width: isWeb ? 120 : "auto" };
  return { width: availableWidth / Math.min(4, Math.max(1, count)), paddingHorizontal: 0 };
}

export type P2pLeaderboardProps = { boards: readonly Leaderboard[]; dismissModal: () => void; openFaq: () => void };

export function P2pLeaderboard({ boards, dismissModal, openFaq }: P2pLeaderboardProps) {
  const { t } = useTranslation("p2p");
  const { width } = useWindowDimensions();
  const availableWidth = width - 2 * sheetMargin(width);
  const boardsByName = Object.fromEntries(boards.map((board, index) => [`board-${index + 1}`, board]));
  const tabs = boards.length
    ? boards.map((_, index) => ({ name: `board-${index + 1}`, title: `Board-${index + 1}` }))
    : [{ name: "board-empty", title: "Board-empty" }];
  const header = (
    <ScreenNavBar
      title={t("leaderboards")}
      closeIconMode={isWeb ? "close" : "none"}
      onClose={dismissModal}
      rightIcon={
        <Touchable role="button" aria-label={t("common:more_info")} hitSlop={20} onPress={openFaq}>
          <InfoOutlineIcon width={24} height={24} color={designSystem.colors.white} />
        </Touchable>
      }
    />
  );
  return (
    <BoardsContext value={boardsByName}>
      <Tabs.Navigator
        screenOptions={{
          ...TOP_TAB_BAR_CONFIG,
          tabBarScrollEnabled: true,
          tabBarItemStyle: { ...TAB_BAR_ITEM_STYLE, ...getTabSize(boards.length, availableWidth) },
          sceneStyle: common.backgroundColorTransparent,
          lazy: true,
        }}
        tabBar={(bar) => (
          <TopTabBar {...bar} customEdges={[]} customWidth={availableWidth} forceShowOneTab headerComponent={header} />
        )}
      >
        {tabs.map(({ name, title }) => (
          <Tabs.Screen key={name} name={name} component={BoardPage} options={{ title }} />
        ))}
      </Tabs.Navigator>
    </BoardsContext>
  );
}
