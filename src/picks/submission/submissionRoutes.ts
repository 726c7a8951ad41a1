import { loadScreen, route } from "../../frame/navigation/routes";
import { transitions } from "../../frame/navigation/transitions";
import type { Outcome } from "./placing/submission";

export const submissionRoutes = {
  SubmitEntry: route<
    | { amount: number; onInvalidProjectionsFound?: () => void }
    /** Shows an earlier entry's outcome. Nothing is placed. */
    | { outcome: Outcome }
  >({
    screen: loadScreen(() => import("./SubmitEntryScreen")),
    options: transitions.slideUpOnIos,
    link: "picks/submit-entry",
    isClosedToLinks: true,
    reportsOwnViews: true,
  }),
};
