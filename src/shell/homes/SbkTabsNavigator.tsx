import type { BottomTabBarProps } from "@react-navigation/bottom-tabs";
import { AsyncBoundary } from "../../design/loading/AsyncBoundary";
import { FloatingModalProvider } from "../../design/overlays/FloatingModalProvider";
import { loadLater } from "../../foundation/loadLater";
import { Product } from "../../foundation/product";
import { HomeBars } from "../../frame/HomeBars";
import { sportsbookTabs } from "../../sportsbook/sportsbookRoutes";
import { TabBar } from "../tabs/TabBar";
import { EntriesTabIcon, HomeTabIcon } from "../tabs/tabIcons";
import { describeTabs } from "../tabs/tabs";
import { HomeOf } from "./HomeOf";
import { HomeTabs } from "./HomeTabs";

const tabs = describeTabs(sportsbookTabs, {
  SBKLobby: { icon: HomeTabIcon, title: "Home" },
  Bets: { icon: EntriesTabIcon, title: "Bets" },
});

const BetSlipBar = loadLater(() => import("../../sportsbook/slipScreen/BetSlipBar"));

/** The tabs of the sportsbook, and above them the bet slip while the user looks for bets. */
export const SbkTabBar = (props: BottomTabBarProps) => (
  <HomeBars>
    {props.state.index === 0 ? (
      <AsyncBoundary waiting={null} failing={() => null}>
        <BetSlipBar />
      </AsyncBoundary>
    ) : null}
    <TabBar {...props} />
  </HomeBars>
);

/** The home of the sportsbook. Web pages that its screens open float inside it. */
export default function SbkTabsNavigator() {
  return (
    <HomeOf product={Product.Sportsbook}>
      <FloatingModalProvider>
        <HomeTabs tabs={tabs} tabBar={(props) => <SbkTabBar {...props} />} />
      </FloatingModalProvider>
    </HomeOf>
  );
}
