import { PlannedScreen } from "../frame/navigation/PlannedScreen";
import { defineRoutes } from "../frame/navigation/routes";
import { transitions } from "../frame/navigation/transitions";

type Duration = "DAY" | "WEEK" | "MONTH";

declare global {
  namespace ReactNavigation {
    interface RootParamList {
      DepositLimits: undefined;
      ResponsibleGaming: undefined;
      StateLimits: undefined;
      EntryLimits: undefined;
      MaxSingleEntryLimits: undefined;
      DepositLimitAdd: { duration: Duration };
      DepositLimitEdit: { duration: Duration; amount: number };
      MaxSingleEntryLimitEdit: { amount: number };
      EntryLimitAdd: { duration: Duration };
      EntryLimitEdit: { duration: Duration; amount: number };
      MaxSingleEntryLimitAdd: undefined;
      TimeoutAdd: undefined;
      Timeout: undefined;
      SelfExclusionAdd: undefined;
      LimitsHistory: undefined;
      RealityCheck: undefined;
    }
  }
}

export const responsibleGamingRoutes = defineRoutes({
  DepositLimits: { screen: PlannedScreen },
  ResponsibleGaming: { screen: PlannedScreen },
  StateLimits: { screen: PlannedScreen, link: "account/state-limits" },
  EntryLimits: { screen: PlannedScreen },
  MaxSingleEntryLimits: { screen: PlannedScreen },
  DepositLimitAdd: { screen: PlannedScreen, options: transitions.slideUp },
  DepositLimitEdit: { screen: PlannedScreen, options: transitions.slideUp },
  MaxSingleEntryLimitEdit: { screen: PlannedScreen, options: transitions.slideUp },
  EntryLimitAdd: { screen: PlannedScreen, options: transitions.slideUp },
  EntryLimitEdit: { screen: PlannedScreen, options: transitions.slideUp },
  MaxSingleEntryLimitAdd: { screen: PlannedScreen, options: transitions.slideUp },
  TimeoutAdd: { screen: PlannedScreen, options: transitions.slideUp },
  Timeout: { screen: PlannedScreen },
  SelfExclusionAdd: { screen: PlannedScreen },
  LimitsHistory: { screen: PlannedScreen },
  RealityCheck: { screen: PlannedScreen },
});
