import { CommonActions, findFocusedRoute, getActionFromState } from "@react-navigation/native";
import { isWeb } from "../../device/platform/platform";
import { pathOfLink } from "../../frame/links/linkPath";
import { navigationRef } from "../../frame/navigation/navigationRef";
import { replacePage } from "../../frame/navigation/replaceScreen";
import { user } from "../../session/user/user";
import { getStateFromPath } from "./getStateFromPath";
import { linkTable } from "./linkTable";
import { isScreen } from "./screens";

type State = NonNullable<ReturnType<typeof getStateFromPath>>;

function open(state: State) {
  const action = getActionFromState(state, linkTable) ?? CommonActions.reset(state);
  // Nested stacks know some of the names too.
  navigationRef.dispatch({ ...action, target: navigationRef.getRootState()?.key });
}

/** What a link opens below its screen: the other product's home, or the start of a stack that isn't open yet. */
function findLowerScreen({ routes }: State): State | undefined {
  if (routes[0].key) return { routes: [{ name: routes[0].name }] };
  const stack = routes[routes.length - 1];
  const isOpen = navigationRef.getRootState()?.routes.some(({ name }) => name === stack.name);
  const [lower, linked] = stack.state?.routes ?? [];
  return linked && !isOpen ? { routes: [{ name: stack.name, state: { routes: [lower] } }] } : undefined;
}

/** Leaves the other product's home below the new one. In a browser's history it stays, so that back leads there. */
function leaveLowerRoutes() {
  const root = navigationRef.getRootState();
  if (root) navigationRef.dispatch({ ...replacePage(root, root.routes.slice(-1)), target: root.key });
}

/** A browser's history gets one page at a time. With one for both, back would show the lower as the page before. */
function openInTurn(lower: State, { routes }: State) {
  const { key, ...linked } = routes[routes.length - 1];
  const isOtherProduct = !!routes[0].key;
  const stop = navigationRef.addListener("state", () => {
    const root = navigationRef.getRootState();
    if (root?.routes.at(-1)?.name !== lower.routes[0].name) stop();
    else if (isOtherProduct && root.routes.length > 1) setTimeout(leaveLowerRoutes);
    else if (isScreen(findFocusedRoute(root)?.name ?? "")) {
      // Until now, its code may have been on the way.
      stop();
      setTimeout(open, 0, { routes: [linked] });
    }
  });
  open(lower);
}

/** Opens what a path leads to, over what is open. Says whether it led anywhere. */
function openPath(path: string) {
  const state = navigationRef.isReady() && getStateFromPath(path);
  if (!state) return false;
  const lower = isWeb && findLowerScreen(state);
  if (lower) openInTurn(lower, state);
  else open(state);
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
