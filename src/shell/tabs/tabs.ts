import type { BottomTabNavigationOptions } from "@react-navigation/bottom-tabs";
import type { ComponentType } from "react";
import { AccountStack } from "../../account/AccountStack";
import { PlannedScreen } from "../../frame/navigation/PlannedScreen";
import { PromoHubStack } from "../../promotions/PromoHubStack";
import type { TabSettingsSlice } from "../../session/state/stateConfiguration";
import { AccountTabIcon, DollarCoinIcon, PriceTagIcon } from "./tabIcons";

export type Tab = {
  /** The route inside the home. The state's settings know the tab by it. */
  name: string;
  component: ComponentType;
  icon: ComponentType<{ fill?: string }>;
  title: string;
};

/** The tabs that stand behind each product's own. */
export const CommonTabsConfig: readonly Tab[] = [
  { name: "PromohubStack", component: PromoHubStack, icon: PriceTagIcon, title: "Promos" },
  { name: "InviteFriendPromo", component: PlannedScreen, icon: DollarCoinIcon, title: "Earn $$$" },
  { name: "AccountStack", component: AccountStack, icon: AccountTabIcon, title: "Account" },
];

export const TabOptions: BottomTabNavigationOptions = { headerShown: false, freezeOnBlur: true };

/** Leaves out and renames tabs as the state's settings say. */
export const mapTabsFromTabSettings = (tabs: readonly Tab[], tabSettings?: Pick<TabSettingsSlice, "items">) =>
  tabs.flatMap((tab) => {
    const settings = tabSettings?.items?.find(({ tabname }) => tabname === tab.name);
    if (settings?.hide === true) return [];
    return { ...tab, title: settings?.tablabel || tab.title };
  });
