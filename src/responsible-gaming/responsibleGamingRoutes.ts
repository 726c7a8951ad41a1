import { loadScreen, route } from "../frame/navigation/routes";
import { transitions } from "../frame/navigation/transitions";

type Duration = "DAY" | "WEEK" | "MONTH";

const limitAdd = loadScreen(() => import("./limits/LimitAdd"));
const limitEdit = loadScreen(() => import("./limits/LimitEdit"));

export const responsibleGamingRoutes = {
  DepositLimits: route({
    screen: loadScreen(() => import("./limits/DepositLimitsScreen")),
    link: "account/deposit-limits",
  }),
  ResponsibleGaming: route({
    screen: loadScreen(() => import("./limits/GamingLimitsScreen")),
    link: { path: "account/responsible-gaming", alias: ["account/gaming-limits"] },
  }),
  StateLimits: route({ screen: loadScreen(() => import("./records/StateLimitsScreen")), link: "account/state-limits" }),
  EntryLimits: route({ screen: loadScreen(() => import("./limits/EntryLimitsScreen")), link: "account/entry-limits" }),
  MaxSingleEntryLimits: route({
    screen: loadScreen(() => import("./limits/MaxSingleEntryLimitsScreen")),
    link: "account/max-single-entry-limits",
  }),
  DepositLimitAdd: route<{ duration: Duration }>({ screen: limitAdd, options: transitions.slideUp }),
  DepositLimitEdit: route<{ duration: Duration; amount: number }>({ screen: limitEdit, options: transitions.slideUp }),
  MaxSingleEntryLimitEdit: route<{ amount: number }>({ screen: limitEdit, options: transitions.slideUp }),
  EntryLimitAdd: route<{ duration: Duration }>({ screen: limitAdd, options: transitions.slideUp }),
  EntryLimitEdit: route<{ duration: Duration; amount: number }>({ screen: limitEdit, options: transitions.slideUp }),
  MaxSingleEntryLimitAdd: route({ screen: limitAdd, options: transitions.slideUp }),
  TimeoutAdd: route({ screen: loadScreen(() => import("./exclusion/TimeoutAdd")), options: transitions.slideUp }),
  Timeout: route({ screen: loadScreen(() => import("./exclusion/TimeoutScreen")), link: "account/timeout" }),
  SelfExclusionAdd: route({
    screen: loadScreen(() => import("./exclusion/SelfExclusionAdd")),
    link: "account/self-exclusion",
  }),
  LimitsHistory: route({ screen: loadScreen(() => import("./records/LimitsHistoryScreen")) }),
  RealityCheck: route({ screen: loadScreen(() => import("./RealityCheck")), link: "account/reality-check" }),
};
