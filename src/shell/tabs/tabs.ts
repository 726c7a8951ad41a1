import type { BottomTabNavigationOptions } from "@react-navigation/bottom-tabs";
import type { ComponentType } from "react";
import type { RouteScreen, RouteTable } from "../../frame/navigation/routes";
import type { TabSettingsSlice } from "../../session/state/stateConfiguration";
import { commonTabs } from "../homes/tabRoutes";
import { AccountTabIcon, DollarCoinIcon, PriceTagIcon } from "./tabIcons";

type Look = { icon: ComponentType<{ fill?: string }>; title: string };

export type Tab = Look & {
  /** The route inside the home. The state's settings know the tab by it. */
  name: string;
  component: RouteScreen;
};

/** Says how each of the routes looks as a tab. */
export const describeTabs = <Name extends string>(
  routes: RouteTable & Record<Name, unknown>,
  looks: Record<Name, Look>,
): readonly Tab[] =>
  Object.entries<Look>(looks).map(([name, look]) => ({ name, component: routes[name].screen, ...look }));

/** The tabs that stand behind each product's own. */
export const CommonTabsConfig = describeTabs(commonTabs, {
  PromohubStack: { icon: PriceTagIcon, title: "Promos" },
  InviteFriendPromo: { icon: DollarCoinIcon, title: "Earn $$$" },
  AccountStack: { icon: AccountTabIcon, title: "Account" },
});

export const TabOptions: BottomTabNavigationOptions = { headerShown: false, freezeOnBlur: true };

/** Leaves out and renames tabs as the state's settings say. */
export const mapTabsFromTabSettings = (tabs: readonly Tab[], tabSettings?: Pick<TabSettingsSlice, "items">) =>
  tabs.flatMap((tab) => {
    const settings = tabSettings?.items?.find(({ tabname }) => tabname === tab.name);
    if (settings?.hide === true) return [];
    return { ...tab, title: settings?.tablabel || tab.title };
  });
