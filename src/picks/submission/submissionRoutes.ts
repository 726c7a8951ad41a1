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
    // Only shown in the browser's address bar: opening the link would place an entry.
    link: "picks/submit-entry",
    isClosedToLinks: true,
    tracksOwnScreenViews: true,
  }),
};
