import type { BottomTabBarProps } from "@react-navigation/bottom-tabs";
import { useState } from "react";
import { AsyncBoundary } from "../../design/loading/AsyncBoundary";
import { FloatingModalProvider } from "../../design/overlays/FloatingModalProvider";
import { loadLater } from "../../foundation/loadLater";
import { Product } from "../../foundation/product";
import { HomeBars } from "../../frame/HomeBars";
import { isSocialShareLink, openRoute, useLinking } from "../../frame/links/useLinking";
import { findProduct } from "../../session/state/activeProduct";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";
import { sportsbookTabs } from "../../sportsbook/sportsbookRoutes";
import { HomeTabs, ProductHome } from "./HomeTabs";
import { TabBar } from "./TabBar";
import { createTabs, EntriesTabIcon, HomeTabIcon } from "./tabs";

const tabs = createTabs(sportsbookTabs, {
  SBKLobby: { icon: HomeTabIcon, title: "Home" },
  Bets: { icon: EntriesTabIcon, title: "Bets" },
});

const BetSlipBar = loadLater(() => import("../../sportsbook/slipScreen/BetSlipBar"));

/** The tabs of the sportsbook, with the bet slip above them in the lobby. */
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

/** Opens Picks for the link to a shared entry, because only its home imports entries. */
function SharedEntryLinks() {
  useLinking({ source: "fantasy-entry-import", onInitialLink: (link) => isSocialShareLink(link) && openRoute(link) });
  return null;
}

/** Whether the state offers Picks, and it isn't under maintenance. */
function isPicksOpen() {
  const picks = findProduct(useJurisdictionStore.getState().jurisdictionSettings?.products, Product.Pickem);
  return !!picks && !picks.appMaintenanceConfig?.primary.enabled;
}

/** The home of the sportsbook. Has its own floating window, which screens above the home cover. */
export default function SbkTabsNavigator() {
  // During maintenance, the link waits until the user opens Picks. Otherwise each way to the sportsbook would lead back to the notice.
  const [canFollowEntryLinks] = useState(isPicksOpen);
  return (
    <ProductHome product={Product.Sportsbook}>
      {canFollowEntryLinks ? <SharedEntryLinks /> : null}
      <FloatingModalProvider>
        <HomeTabs tabs={tabs} tabBar={(props) => <SbkTabBar {...props} />} />
      </FloatingModalProvider>
    </ProductHome>
  );
}
