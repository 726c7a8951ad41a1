import type { BottomTabBarProps } from "@react-navigation/bottom-tabs";
import { useEffect, useRef, useState } from "react";
import { Keyboard } from "react-native";
import { isAndroid } from "../../device/platform/platform";
import { useSource } from "../../foundation/ports";
import { Product } from "../../foundation/product";
import { GuestLoginButtons } from "../../frame/GuestLogin";
import { HomeBars } from "../../frame/HomeBars";
import { useFantasyEntryImport } from "../../picks/entries/useFantasyEntryImport";
import { PickBar } from "../../picks/pickBar/PickBar";
import { picksTabs } from "../../picks/picksRoutes";
import { useBetslipStore } from "../../picks/slip/pickSlipStore";
import { showAddLineupModal } from "../../picks/slipScreen/openSheets";
import { isUnderMaintenance } from "../../session/state/flagsAndSettings";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";
import { user } from "../../session/user/user";
import { HomeTabs, ProductHome } from "./HomeTabs";
import { TabBar } from "./TabBar";
import { createTabs, EntriesTabIcon, HomeTabIcon } from "./tabs";

const tabs = createTabs(picksTabs, {
  Lobby: { icon: HomeTabIcon, title: "Home" },
  Entries: { icon: EntriesTabIcon, title: "Entries" },
});

/** Android moves the tab bar up with the keyboard, so it is hidden while the keyboard is open. */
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

/** The tabs of Picks. Above them is the slip's bar in the lobby, or the sign-up buttons for a guest with an empty slip. */
export function PickemTabBar(props: BottomTabBarProps) {
  const isVisible = useTabBarVisibility();
  const isGuest = useSource(user, ({ guest }) => guest);
  const isSlipEmpty = useBetslipStore(({ betslip }) => betslip.length === 0);
  if (!isVisible) return null;
  const isLobbyOpen = props.state.index === 0;
  const showsGuestButtons = isGuest && isSlipEmpty;
  return (
    <>
      {showsGuestButtons ? <GuestLoginButtons /> : null}
      <HomeBars>
        {!showsGuestButtons && isLobbyOpen ? <PickBar /> : null}
        <TabBar {...props} />
      </HomeBars>
    </>
  );
}

/** Offers the lineup of each shared entry that a link opens. */
function ImportedEntry() {
  const { sharedEntry: imported } = useFantasyEntryImport();
  // When the user returns to the home from another screen, effects run again. The same entry isn't offered twice.
  const offered = useRef<typeof imported>(undefined);
  useEffect(() => {
    const entry = imported?.sharedEntry.entry;
    if (!entry?.picks || offered.current === imported) return;
    offered.current = imported;
    showAddLineupModal({ lineup: entry.picks, refferer: { entryId: entry.id, linkId: imported?.linkId } });
  }, [imported]);
  return null;
}

export default function PickemTabsNavigator() {
  const isClosing = useJurisdictionStore(isUnderMaintenance);
  return (
    <ProductHome product={Product.Pickem}>
      {/* During maintenance another screen replaces this home. A shared entry then waits for the next one. */}
      {isClosing ? null : <ImportedEntry />}
      <HomeTabs tabs={tabs} tabBar={(props) => <PickemTabBar {...props} />} />
    </ProductHome>
  );
}
