import { CommonActions, getActionFromState } from "@react-navigation/native";
import { isWeb } from "../../device/platform/platform";
import { pathOfLink } from "../../frame/links/linkPath";
import { navigationRef } from "../../frame/navigation/navigationRef";
import { user } from "../../session/user/user";
import { getStateFromPath } from "./getStateFromPath";
import { linkTable } from "./linkTable";

type State = NonNullable<ReturnType<typeof getStateFromPath>>;

function open(state: State) {
  const action = getActionFromState(state, linkTable) ?? CommonActions.reset(state);
  // Nested stacks know some of the names too.
  navigationRef.dispatch({ ...action, target: navigationRef.getRootState()?.key });
}

/** What a link opens below its screen, in a stack that isn't open yet. */
function findLowerScreen({ routes }: State): State | undefined {
  const stack = routes[routes.length - 1];
  const isOpen = navigationRef.getRootState()?.routes.some(({ name }) => name === stack.name);
  const [lower, linked] = stack.state?.routes ?? [];
  return linked && !isOpen ? { routes: [{ name: stack.name, state: { routes: [lower] } }] } : undefined;
}

/** Opens what a path leads to, over what is open. Says whether it led anywhere. */
function openPath(path: string) {
  const state = navigationRef.isReady() && getStateFromPath(path);
  if (!state) return false;
  const lower = isWeb && findLowerScreen(state);
  if (lower) {
    // A browser's history gets one page at a time. With one for both, back would show the lower as the page before.
    const stop = navigationRef.addListener("state", () => {
      const stack = navigationRef.getRootState()?.routes.at(-1);
      const isStillWanted = stack?.name === lower.routes[0].name;
      if (isStillWanted && !stack.state) return; // its code is on the way
      stop();
      if (isStillWanted) setTimeout(open, 0, state);
    });
  }
  open(lower || state);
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
