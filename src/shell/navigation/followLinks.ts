import { CommonActions, findFocusedRoute, getActionFromState } from "@react-navigation/native";
import { isWeb } from "../../device/platform/platform";
import { needsSignIn, useLinkingStore } from "../../frame/links/linkingStore";
import { isSignInPath, pathOfLink } from "../../frame/links/linkPath";
import { navigationRef } from "../../frame/navigation/navigationRef";
import { resetKeepingHistory } from "../../frame/navigation/replaceScreen";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";
import { user } from "../../session/user/user";
import { getStateFromPath } from "./getStateFromPath";
import { linkTable } from "./linkTable";
import { isScreen } from "./screens";

type State = NonNullable<ReturnType<typeof getStateFromPath>>;

function open(state: State) {
  const action = getActionFromState(state, linkTable) ?? CommonActions.reset(state);
  // Targets the root stack, because nested stacks have routes with the same names.
  navigationRef.dispatch({ ...action, target: navigationRef.getRootState()?.key });
}

/**
 * Returns what a link opens below its screen: the other product's home, or the first screen of a stack that isn't open
 * yet.
 */
function findLowerScreen({ routes }: State, isOtherProduct: boolean): State | undefined {
  if (isOtherProduct) return { routes: [{ name: routes[0].name }] };
  const stack = routes[routes.length - 1];
  const isOpen = navigationRef.getRootState()?.routes.some(({ name }) => name === stack.name);
  // A link to the stack's first screen has only that one. A link to any other screen opens it above the first.
  const [firstScreen, linkedScreen] = stack.state?.routes ?? [];
  return linkedScreen && !isOpen ? { routes: [{ name: stack.name, state: { routes: [firstScreen] } }] } : undefined;
}

/**
 * Removes the previous product's home from below the new one. In a browser's history it stays, so that the back button
 * returns to it.
 */
function removeLowerRoutes() {
  const root = navigationRef.getRootState();
  if (root) navigationRef.dispatch({ ...resetKeepingHistory(root, root.routes.slice(-1)), target: root.key });
}

/**
 * Opens both screens one after the other, so that each gets an entry in the browser's history. With a single entry, the
 * back button would show the lower screen in place of the previous page.
 */
function openOneByOne(lower: State, state: State, isOtherProduct: boolean) {
  // Drops the route's `key`, with which React Navigation would open the home twice.
  const { key, ...linked } = state.routes[state.routes.length - 1];
  // Called after each of these steps: the lower screen opens, the previous product's home is removed, and the lower screen's code has
  // loaded. Then the linked screen can open.
  const stopListening = navigationRef.addListener("state", () => {
    const root = navigationRef.getRootState();
    const hasOtherScreenOpened = root?.routes.at(-1)?.name !== lower.routes[0].name;
    if (!root || hasOtherScreenOpened) stopListening();
    else if (isOtherProduct && root.routes.length > 1) setTimeout(removeLowerRoutes);
    else if (isScreen(findFocusedRoute(root)?.name ?? "")) {
      stopListening();
      setTimeout(open, 0, { routes: [linked] });
    }
  });
  open(lower);
}

const getProduct = () => useJurisdictionStore.getState().product;

/** Opens a path's screen above the current one. Returns whether the path has a screen. */
function openPath(path: string) {
  if (!navigationRef.isReady()) return false;
  const previousProduct = getProduct();
  const state = getStateFromPath(path); // makes the path's product the active one
  if (!state) return false;
  const isOtherProduct = getProduct() !== previousProduct;
  const lower = isWeb && findLowerScreen(state, isOtherProduct);
  if (lower) openOneByOne(lower, state, isOtherProduct);
  else open(state);
  return true;
}

/** Opens a path that the app itself names. Fails if no screen has it. */
export function followAppLink(path: string) {
  if (!openPath(path)) throw new Error("No screen has this path");
}

/** Whether the app is starting, signing in or switching products. That resets all screens, so links wait. */
function areScreensBeingReplaced() {
  const names = navigationRef.getRootState()?.routes.map(({ name }) => name) ?? [];
  const openScreen = names.at(-1) ?? "";
  const isSignInOpen = ["Login", "Register"].includes(openScreen);
  // The user may be in another state than at the last start. `getStateFromPath` stores links that need a sign-in.
  const isStarting = ["Splash", "AllowLocation", "IneligibleStateModal"].includes(openScreen) && !needsSignIn();
  return names.includes("ProductTransitionScreen") || isStarting || (isSignInOpen && !user.sessionHasExpired());
}

/** Runs the work at once, or when the open screens have been replaced. */
function afterReplacement(work: () => void) {
  if (!areScreensBeingReplaced()) return work();
  const stopListening = navigationRef.addListener("state", () => {
    if (areScreensBeingReplaced()) return;
    stopListening();
    setTimeout(work);
  });
}

/** Opens a link that arrived from outside while the app runs. */
export function followLink(link: string) {
  const path = pathOfLink(link);
  // Campaign links have no path. They are kept until the home opens them.
  if (path === undefined && needsSignIn()) useLinkingStore.getState().setPendingLink(link);
  const isSignedIn = !user.sessionHasExpired();
  if (!path || (isSignInPath(path) && isSignedIn)) return;
  afterReplacement(() => openPath(path));
}
