import { CommonActions, getActionFromState } from "@react-navigation/native";
import { pathOfLink } from "../../frame/links/linkPath";
import { navigationRef } from "../../frame/navigation/navigationRef";
import { user } from "../../session/user/user";
import { getStateFromPath } from "./getStateFromPath";
import { linkTable } from "./linkTable";

/** Opens what a path leads to, over what is open. Says whether it led anywhere. */
function openPath(path: string) {
  const state = navigationRef.isReady() && getStateFromPath(path);
  if (!state) return false;
  const action = getActionFromState(state, linkTable) ?? CommonActions.reset(state);
  // Nested stacks know some of the names too.
  navigationRef.dispatch({ ...action, target: navigationRef.getRootState()?.key });
  return true;
}

/** Follows a path that the app itself names. Fails when it leads nowhere. */
export function followAppLink(path: string) {
  if (!openPath(path)) throw new Error("No screen has this path");
}

/** Follows a link that has come from outside while the app runs. One that leads elsewhere is passed over. */
export function followLink(link: string) {
  const leadsToSignIn = link.includes("auth") || link.includes("login");
  if (leadsToSignIn && !user.sessionHasExpired()) return;
  const path = pathOfLink(link);
  if (path) openPath(path);
}
