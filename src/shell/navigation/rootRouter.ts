import type { NavigationAction, NavigationState, Router } from "@react-navigation/native";
import { isWeb } from "../../device/platform/platform";
import { needsSignIn } from "../../frame/links/linkingStore";
import { returnToOpenRoute } from "../../frame/navigation/stackOptions";
import { user } from "../../session/user/user";
import { canReopenRoute, isClosedToLinks } from "./linkTable";
import { PUBLIC_ROUTES } from "./screens";

const isSignedOut = () => !user.session && needsSignIn();

const mayReopen = (name: string) => canReopenRoute(name) && (!isSignedOut() || PUBLIC_ROUTES.includes(name));

/**
 * A browser's buttons restore whole previous stacks. Screens that place an entry, deposit or send a code when they open
 * would do that again. So routes that the user has left are restored only if that is safe.
 */
function removeUnsafeRoutes<State extends NavigationState>(
  previous: State,
  { routes: open }: State,
): State | undefined {
  const routes = previous.routes.filter(({ key, name }) => open.some((route) => route.key === key) || mayReopen(name));
  if (routes.length === previous.routes.length) return previous;
  return routes.length ? { ...previous, routes, index: routes.length - 1 } : undefined;
}

/**
 * Whether a browser's back or forward button may be restoring this state. It passes a complete earlier state, which React Navigation
 * marks with `stale: false`. The app's own resets may have that mark, too, but they restore no routes that the user has left.
 */
const isRestoredState = <State extends NavigationState>(payload: unknown): payload is State =>
  (payload as Partial<State> | undefined)?.stale === false;

/**
 * Routes that are closed to links may place an entry when they open. So `navigate` opens another one, although one is already open below
 * other screens: that one would only show its earlier outcome again, as if the new entry had been placed.
 */
function openAnew<Action extends NavigationAction>(action: Action): Action {
  // `returnToOpenRoute` sets a missing `pop` to true, so it must be false explicitly.
  const { name, pop = false }: { name?: string; pop?: boolean } = action.payload ?? {};
  const mustOpenAnew = action.type === "NAVIGATE" && isClosedToLinks(name);
  return mustOpenAnew ? { ...action, payload: { ...action.payload, pop } } : action;
}

export const isHome = (route?: { name: string }) => route?.name === "PickemHome" || route?.name === "SBKHome";

/**
 * Closes all screens below a product's home that has opened above the other product's home. A user who went back to them would play
 * with the wrong balance, header and location proof.
 */
function keepOneHome<State extends { routes: { name: string }[] }>(state: State): State {
  const { routes } = state;
  const hasBoth = routes.length > 1 && isHome(routes[0]) && isHome(routes.at(-1));
  return hasBoth ? { ...state, index: 0, routes: routes.slice(-1) } : state;
}

export const rootRouter = <State extends NavigationState, Action extends NavigationAction>(
  original: Router<State, Action>,
): Partial<Router<State, Action>> => {
  const router = { ...original, ...returnToOpenRoute(original) };
  return {
    getStateForAction(state, action, options) {
      if (action.type !== "RESET" || !isRestoredState<State>(action.payload)) {
        const next = router.getStateForAction(state, openAnew(action), options);
        // In browsers, `followLinks` closes them, because they stay in the history.
        return next && !isWeb ? keepOneHome(next) : next;
      }
      const previous = removeUnsafeRoutes(action.payload, state);
      // A new state object makes React Navigation restore the page's URL.
      return previous ? router.getStateForAction(state, { ...action, payload: previous }, options) : { ...state };
    },
  };
};
