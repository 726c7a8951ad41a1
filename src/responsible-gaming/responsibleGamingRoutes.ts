import { planned } from "../frame/navigation/planned";
import { route } from "../frame/navigation/routes";
import { transitions } from "../frame/navigation/transitions";

type Duration = "DAY" | "WEEK" | "MONTH";

export const responsibleGamingRoutes = {
  DepositLimits: route({ access: "users", screen: planned("Deposit limits"), link: "account/deposit-limits" }),
  ResponsibleGaming: route({
    access: "users",
    screen: planned("Gaming limits"),
    link: { path: "account/responsible-gaming", alias: ["account/gaming-limits"] },
  }),
  StateLimits: route({ access: "users", screen: planned("Limits of the state"), link: "account/state-limits" }),
  EntryLimits: route({ access: "users", screen: planned("Play limits"), link: "account/entry-limits" }),
  MaxSingleEntryLimits: route({
    access: "users",
    screen: planned("Limit of a single play"),
    link: "account/max-single-entry-limits",
  }),
  DepositLimitAdd: route<{ duration: Duration }>({
    access: "users",
    screen: planned("A new deposit limit"),
    options: transitions.slideUp,
  }),
  DepositLimitEdit: route<{ duration: Duration; amount: number }>({
    access: "users",
    screen: planned("Changing a deposit limit"),
    options: transitions.slideUp,
  }),
  MaxSingleEntryLimitEdit: route<{ amount: number }>({
    access: "users",
    screen: planned("Changing the limit of a single play"),
    options: transitions.slideUp,
  }),
  EntryLimitAdd: route<{ duration: Duration }>({
    access: "users",
    screen: planned("A new play limit"),
    options: transitions.slideUp,
  }),
  EntryLimitEdit: route<{ duration: Duration; amount: number }>({
    access: "users",
    screen: planned("Changing a play limit"),
    options: transitions.slideUp,
  }),
  MaxSingleEntryLimitAdd: route({
    access: "users",
    screen: planned("A new limit of a single play"),
    options: transitions.slideUp,
  }),
  TimeoutAdd: route({ access: "users", screen: planned("Taking a time-out"), options: transitions.slideUp }),
  Timeout: route({ access: "users", screen: planned("Time-out"), link: "account/timeout" }),
  SelfExclusionAdd: route({ access: "users", screen: planned("Self-exclusion"), link: "account/self-exclusion" }),
  LimitsHistory: route({ access: "users", screen: planned("History of limits") }),
  RealityCheck: route({ access: "users", screen: planned("Reality check"), link: "account/reality-check" }),
};
