import { loadScreen, route } from "../frame/navigation/routes";
import { transitions } from "../frame/navigation/transitions";

/** The params of the screens that set a limit. The type of limit follows from the name of the route. */
type LimitParams = { duration?: "DAY" | "WEEK" | "MONTH" };

const limitLobby = loadScreen(() => import("./limits/LimitLobby"));
const limitAdd = loadScreen(() => import("./limits/LimitAdd"));
const limitEdit = loadScreen(() => import("./limits/LimitEdit"));

const lobbyRoute = (link: string) => route({ screen: limitLobby, link });
const addRoute = route<LimitParams | undefined>({ screen: limitAdd, options: transitions.slideUp });
const editRoute = route<LimitParams & { amount: number }>({ screen: limitEdit, options: transitions.slideUp });

/** One for each type of limit that users can set. */
export const limitLobbyRoutes = {
  DepositLimits: lobbyRoute("account/deposit-limits"),
  EntryLimits: lobbyRoute("account/entry-limits"),
  MaxSingleEntryLimits: lobbyRoute("account/max-single-entry-limits"),
};

export const responsibleGamingRoutes = {
  ...limitLobbyRoutes,
  DepositLimitAdd: addRoute,
  DepositLimitEdit: editRoute,
  EntryLimitAdd: addRoute,
  EntryLimitEdit: editRoute,
  MaxSingleEntryLimitAdd: addRoute,
  MaxSingleEntryLimitEdit: editRoute,
  ResponsibleGaming: route({
    screen: loadScreen(() => import("./limits/GamingLimitsScreen")),
    link: { path: "account/responsible-gaming", alias: ["account/gaming-limits"] },
  }),
  StateLimits: route({ screen: loadScreen(() => import("./records/StateLimitsScreen")), link: "account/state-limits" }),
  TimeoutAdd: route({ screen: loadScreen(() => import("./exclusion/TimeoutAdd")), options: transitions.slideUp }),
  Timeout: route({ screen: loadScreen(() => import("./exclusion/TimeoutScreen")), link: "account/timeout" }),
  SelfExclusionAdd: route({
    screen: loadScreen(() => import("./exclusion/SelfExclusionAdd")),
    link: "account/self-exclusion",
  }),
  LimitsHistory: route({
    screen: loadScreen(() => import("./records/LimitsHistoryScreen")),
    link: { path: "account/limits-history", isWebOnly: true },
  }),
  RealityCheck: route({ screen: loadScreen(() => import("./RealityCheck")), link: "account/reality-check" }),
};
