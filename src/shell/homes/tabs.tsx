import type { BottomTabNavigationOptions } from "@react-navigation/bottom-tabs";
import type { ComponentType } from "react";
import type { IconProps } from "../../design/icons/createIcon";
import { Path, Svg } from "../../design/svg/svg";
import { designSystem } from "../../design/tokens/designSystem";
import type { RouteScreen, RouteTable } from "../../frame/navigation/routes";
import type { TabSettingsSlice } from "../../session/state/stateConfiguration";
import { commonTabs } from "./tabRoutes";

const createIcon =
  (width: number, shape: string) =>
  ({ fill = designSystem.colors.gray3, ...props }: IconProps) => (
    <Svg width={width} height={24} viewBox={`0 0 ${width} 24`} {...props}>
      <Path fill={fill} fillRule="evenodd" d={shape} />
    </Svg>
  );

export const HomeTabIcon = createIcon(
  25,
  "M11.23 2.72a2 2 0 0 1 2.54 0l7.5 6.1c.46.38.73.95.73 1.55v9.38A1.75 1.75 0 0 1 20.25 21.5H16a.75.75 0 0 1-.75-.75v-4.5c0-.83-.67-1.5-1.5-1.5h-2.5c-.83 0-1.5.67-1.5 1.5v4.5a.75.75 0 0 1-.75.75H4.75A1.75 1.75 0 0 1 3 19.75v-9.38c0-.6.27-1.17.73-1.55z",
);

export const EntriesTabIcon = createIcon(
  25,
  "M6.25 2h12.5c.97 0 1.75.78 1.75 1.75v17.5a.6.6 0 0 1-.95.49L17.5 20.2l-2.15 1.55a.6.6 0 0 1-.7 0L12.5 20.2l-2.15 1.55a.6.6 0 0 1-.7 0L7.5 20.2l-2.05 1.54a.6.6 0 0 1-.95-.49V3.75C4.5 2.78 5.28 2 6.25 2zM8.9 7.2a.9.9 0 0 0 0 1.8h7.2a.9.9 0 0 0 0-1.8zM8.9 11.7a.9.9 0 0 0 0 1.8h4.6a.9.9 0 0 0 0-1.8z",
);

const AccountTabIcon = createIcon(
  24,
  "M12 2a10 10 0 1 0 0 20 10 10 0 0 0 0-20zM12 6a3.5 3.5 0 1 1 0 7 3.5 3.5 0 0 1 0-7zM12 14.6c2.7 0 5.05 1.13 6.15 2.95a8.25 8.25 0 0 1-12.3 0C6.95 15.73 9.3 14.6 12 14.6z",
);

const DollarCoinIcon = createIcon(
  25,
  "M12.5 2a10 10 0 1 0 0 20 10 10 0 0 0 0-20zM13.02 18.75L12.38 18.75L12.38 17.51Q11 17.45 10.32 16.63Q9.64 15.8 9.59 14.16L11.47 13.84Q11.5 14.5 11.61 14.95Q11.73 15.4 11.95 15.62Q12.18 15.84 12.54 15.84Q12.95 15.84 13.11 15.57Q13.26 15.3 13.26 14.96Q13.26 14.28 12.95 13.82Q12.63 13.36 12.09 12.89L10.95 11.91Q10.56 11.55 10.26 11.18Q9.95 10.8 9.77 10.32Q9.59 9.84 9.59 9.19Q9.59 7.93 10.3 7.23Q11.02 6.53 12.22 6.44L12.22 5.25L12.86 5.25L12.86 6.44Q13.58 6.48 14.04 6.77Q14.5 7.05 14.74 7.49Q14.98 7.92 15.09 8.43Q15.2 8.95 15.22 9.43L13.31 9.71Q13.3 9.22 13.23 8.84Q13.17 8.45 12.99 8.24Q12.82 8.03 12.46 8.04Q12.09 8.05 11.89 8.33Q11.7 8.61 11.7 8.96Q11.7 9.58 11.99 9.95Q12.29 10.32 12.66 10.67L13.77 11.63Q14.21 12.03 14.58 12.5Q14.96 12.97 15.18 13.54Q15.41 14.1 15.41 14.84Q15.41 15.55 15.12 16.13Q14.84 16.71 14.3 17.07Q13.76 17.43 13.02 17.49z",
);

const PriceTagIcon = createIcon(
  25,
  "M3 4.75C3 3.78 3.78 3 4.75 3h7.9c.46 0 .9.18 1.24.51l7.7 7.7a1.75 1.75 0 0 1 0 2.48l-7.9 7.9a1.75 1.75 0 0 1-2.48 0l-7.7-7.7A1.75 1.75 0 0 1 3 12.65zM7.75 6.1a1.65 1.65 0 1 0 0 3.3 1.65 1.65 0 0 0 0-3.3zM15.66 10.34a.9.9 0 0 0-1.27 0l-4.55 4.55a.9.9 0 0 0 1.27 1.27l4.55-4.55a.9.9 0 0 0 0-1.27z",
);

type TabLabel = { icon: ComponentType<{ fill?: string }>; title: string };

export type Tab = TabLabel & {
  /** The route inside the home. The state's settings refer to the tab by this name. */
  name: string;
  component: RouteScreen;
};

export const createTabs = <Name extends string>(
  routes: RouteTable & Record<Name, unknown>,
  labels: Record<Name, TabLabel>,
): readonly Tab[] =>
  Object.entries<TabLabel>(labels).map(([name, label]) => ({ name, component: routes[name].screen, ...label }));

export const CommonTabsConfig = createTabs(commonTabs, {
  PromohubStack: { icon: PriceTagIcon, title: "Promos" },
  InviteFriendPromo: { icon: DollarCoinIcon, title: "Earn $$$" },
  AccountStack: { icon: AccountTabIcon, title: "Account" },
});

export const TabOptions: BottomTabNavigationOptions = { headerShown: false, freezeOnBlur: true };

/** Hides and renames tabs according to the state's settings. */
export const mapTabsFromTabSettings = (tabs: readonly Tab[], tabSettings?: Pick<TabSettingsSlice, "items">) =>
  tabs.flatMap((tab) => {
    const settings = tabSettings?.items?.find(({ tabname }) => tabname === tab.name);
    if (settings?.hide === true) return [];
    return { ...tab, title: settings?.tablabel || tab.title };
  });
