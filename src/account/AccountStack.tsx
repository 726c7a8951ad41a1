import { createStackNavigator } from "@react-navigation/stack";
import { Suspense } from "react";
import { loadLater } from "../foundation/loadLater";
import { PlannedScreen } from "../frame/navigation/PlannedScreen";
import type { LinkConfig, Routes } from "../frame/navigation/routes";
import { stackProps, stackScreenOptions } from "../frame/navigation/stackOptions";
import { responsibleGamingRoutes } from "../responsible-gaming/responsibleGamingRoutes";

declare global {
  namespace ReactNavigation {
    interface RootParamList {
      Account: undefined;
      TransactionHistory: undefined;
      AccountDetails: undefined;
      YearEndStatement: undefined;
      StateSelector: undefined;
      TransactionDetails: { transaction?: unknown } | undefined;
      Preferences: undefined;
    }
  }
}

export type AccountStackRoutes = Pick<
  Routes,
  | "Account"
  | "ResponsibleGaming"
  | "DepositLimits"
  | "LimitsHistory"
  | "EntryLimits"
  | "MaxSingleEntryLimits"
  | "RealityCheck"
  | "Timeout"
  | "SelfExclusionAdd"
  | "TransactionHistory"
  | "AccountDetails"
  | "YearEndStatement"
  | "StateSelector"
  | "TransactionDetails"
  | "Preferences"
>;

const screens = {
  Account: PlannedScreen,
  ResponsibleGaming: responsibleGamingRoutes.ResponsibleGaming.screen,
  DepositLimits: responsibleGamingRoutes.DepositLimits.screen,
  LimitsHistory: responsibleGamingRoutes.LimitsHistory.screen,
  EntryLimits: responsibleGamingRoutes.EntryLimits.screen,
  MaxSingleEntryLimits: responsibleGamingRoutes.MaxSingleEntryLimits.screen,
  RealityCheck: responsibleGamingRoutes.RealityCheck.screen,
  Timeout: responsibleGamingRoutes.Timeout.screen,
  SelfExclusionAdd: responsibleGamingRoutes.SelfExclusionAdd.screen,
  TransactionHistory: PlannedScreen,
  AccountDetails: PlannedScreen,
  YearEndStatement: PlannedScreen,
  StateSelector: loadLater(() => import("../frame/StateSelector")),
  TransactionDetails: PlannedScreen,
  Preferences: PlannedScreen,
} satisfies Record<keyof AccountStackRoutes, unknown>;

/** Its paths below "account". "account/account" is the account screen itself. */
export const accountPaths = {
  Account: "account",
  DepositLimits: "deposit-limits",
  EntryLimits: "entry-limits",
  MaxSingleEntryLimits: "max-single-entry-limits",
  RealityCheck: "reality-check",
  Timeout: "timeout",
  SelfExclusionAdd: "self-exclusion",
  TransactionHistory: "transaction-history",
  AccountDetails: "account-details",
  YearEndStatement: "year-end-statement",
  StateSelector: "state-selector",
  TransactionDetails: "transaction-details",
  Preferences: "preferences",
  ResponsibleGaming: { path: "responsible-gaming", alias: ["gaming-limits"] },
} satisfies Partial<Record<keyof AccountStackRoutes, LinkConfig>>;

const Stack = createStackNavigator<AccountStackRoutes>();
const names = Object.keys(screens) as (keyof AccountStackRoutes)[];

/** The account and what lies behind it: a tab of both homes, and a route of its own for links. */
export const AccountStack = () => (
  <Stack.Navigator
    {...stackProps}
    initialRouteName="Account"
    screenOptions={stackScreenOptions}
    screenLayout={({ children }) => <Suspense fallback={null}>{children}</Suspense>}
  >
    {names.map((name) => (
      <Stack.Screen key={name} name={name} component={screens[name]} />
    ))}
  </Stack.Navigator>
);
