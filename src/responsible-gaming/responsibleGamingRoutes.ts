import { planned } from "../frame/navigation/PlannedScreen";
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
  DepositLimits: { screen: planned("DepositLimits") },
  ResponsibleGaming: { screen: planned("ResponsibleGaming") },
  StateLimits: { screen: planned("StateLimits") },
  EntryLimits: { screen: planned("EntryLimits") },
  MaxSingleEntryLimits: { screen: planned("MaxSingleEntryLimits") },
  DepositLimitAdd: { screen: planned("DepositLimitAdd"), options: transitions.slideUp },
  DepositLimitEdit: { screen: planned("DepositLimitEdit"), options: transitions.slideUp },
  MaxSingleEntryLimitEdit: { screen: planned("MaxSingleEntryLimitEdit"), options: transitions.slideUp },
  EntryLimitAdd: { screen: planned("EntryLimitAdd"), options: transitions.slideUp },
  EntryLimitEdit: { screen: planned("EntryLimitEdit"), options: transitions.slideUp },
  MaxSingleEntryLimitAdd: { screen: planned("MaxSingleEntryLimitAdd"), options: transitions.slideUp },
  TimeoutAdd: { screen: planned("TimeoutAdd"), options: transitions.slideUp },
  Timeout: { screen: planned("Timeout") },
  SelfExclusionAdd: { screen: planned("SelfExclusionAdd") },
  LimitsHistory: { screen: planned("LimitsHistory") },
  RealityCheck: { screen: planned("RealityCheck") },
});
