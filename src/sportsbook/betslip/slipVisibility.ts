import { navigationRef } from "../../frame/navigation/navigationRef";

/** Whether the user sees the slip itself, or the home's first tab with the slip's bar. */
export function isSlipVisible() {
  const { routes = [], index = 0 } = (navigationRef.isReady() && navigationRef.getRootState()) || {};
  const shown = routes[index];
  return shown?.name === "BetSlipModal" || (shown?.name === "SBKHome" && !shown.state?.index);
}
