import type { BottomTabBarProps } from "@react-navigation/bottom-tabs";
import { useEffect, useRef, useState } from "react";
import { Keyboard } from "react-native";
import { isAndroid } from "../../device/platform/platform";
import { Product } from "../../foundation/product";
import { useSource } from "../../foundation/source";
import { GuestLoginButtons } from "../../frame/GuestLogin";
import { HomeBars } from "../../frame/HomeBars";
import { useFantasyEntryImport } from "../../picks/entries/useFantasyEntryImport";
import { PickBar } from "../../picks/pickBar/PickBar";
import { picksTabs } from "../../picks/picksRoutes";
import { useBetslipStore } from "../../picks/slip/pickSlipStore";
import { showAddLineupModal } from "../../picks/slipScreen/openSheets";
import { user } from "../../session/user/user";
import { TabBar } from "../tabs/TabBar";
import { EntriesTabIcon, HomeTabIcon } from "../tabs/tabIcons";
import { describeTabs } from "../tabs/tabs";
import { HomeOf } from "./HomeOf";
import { HomeTabs } from "./HomeTabs";

const tabs = describeTabs(picksTabs, {
  Lobby: { icon: HomeTabIcon, title: "Home" },
  Entries: { icon: EntriesTabIcon, title: "Entries" },
});

/** Android moves the tab bar up with its keyboard, so there it hides until the keyboard has gone. */
export function useTabBarVisibility() {
  const [isVisible, setIsVisible] = useState(true);
  useEffect(() => {
    if (!isAndroid) return;
    const listeners = [
      Keyboard.addListener("keyboardDidShow", () => setIsVisible(false)),
      Keyboard.addListener("keyboardDidHide", () => setIsVisible(true)),
    ];
    return () => {
      for (const listener of listeners) listener.remove();
    };
  }, []);
  return isVisible;
}

/** The tabs of Picks. Above them stand the slip while the user picks, and the ways in for a guest without one. */
export function PickemTabBar(props: BottomTabBarProps) {
  const isVisible = useTabBarVisibility();
  const isGuest = useSource(user, ({ guest }) => guest);
  const isSlipEmpty = useBetslipStore(({ betslip }) => betslip.length === 0);
  if (!isVisible) return null;
  const hasWaysIn = isGuest && isSlipEmpty;
  return (
    <>
      {hasWaysIn ? <GuestLoginButtons /> : null}
      <HomeBars>
        {!hasWaysIn && props.state.index === 0 ? <PickBar /> : null}
        <TabBar {...props} />
      </HomeBars>
    </>
  );
}

/** Offers the lineup of each entry that comes by a link. */
function ImportedEntry() {
  const { sharedEntry: imported } = useFantasyEntryImport();
  // A home that was covered begins its work again.
  const offered = useRef<typeof imported>(undefined);
  useEffect(() => {
    const entry = imported?.sharedEntry.entry;
    if (!entry?.picks || offered.current === imported) return;
    offered.current = imported;
    showAddLineupModal({ lineup: entry.picks, refferer: { entryId: entry.id, linkId: imported?.linkId } });
  }, [imported]);
  return null;
}

/** The home of the Picks product. */
export default function PickemTabsNavigator() {
  return (
    <HomeOf product={Product.Pickem}>
      <ImportedEntry />
      <HomeTabs tabs={tabs} tabBar={(props) => <PickemTabBar {...props} />} />
    </HomeOf>
  );
}
