import type { NavigationAction, NavigationState, Router } from "@react-navigation/native";
import { needsSignIn } from "../../frame/links/linkingStore";
import { returnToOpenRoute } from "../../frame/navigation/stackOptions";
import { user } from "../../session/user/user";
import { canComeBack } from "./linkTable";
import { PUBLIC_ROUTES } from "./screens";

const isSignedOut = () => !user.session && needsSignIn();

/** Whether the browser's buttons may open a closed route again. */
const opensAgain = (name: string) => canComeBack(name) && (!isSignedOut() || PUBLIC_ROUTES.includes(name));

/**
 * The browser's buttons bring back whole stacks as they once were. Screens that place an entry, pay in or send a code as
 * they open would do so again. So of the routes that have been closed only those return that may come back.
 */
function withoutClosed<State extends NavigationState>(former: State, { routes: open }: State): State | undefined {
  const routes = former.routes.filter(({ key, name }) => open.some((route) => route.key === key) || opensAgain(name));
  if (routes.length === former.routes.length) return former;
  return routes.length ? { ...former, routes, index: routes.length - 1 } : undefined;
}

/** Only a former state is whole: code that resets the stack names routes, or keeps open ones. */
const isFormerState = <State extends NavigationState>(payload: unknown): payload is State =>
  (payload as Partial<State> | undefined)?.stale === false;

export const rootRouter = <State extends NavigationState, Action extends NavigationAction>(
  original: Router<State, Action>,
): Partial<Router<State, Action>> => {
  const router = { ...original, ...returnToOpenRoute(original) };
  return {
    getStateForAction(state, action, options) {
      if (action.type !== "RESET" || !isFormerState<State>(action.payload)) {
        return router.getStateForAction(state, action, options);
      }
      const former = withoutClosed(action.payload, state);
      // As a new state, it gives the page its address back.
      return former ? router.getStateForAction(state, { ...action, payload: former }, options) : { ...state };
    },
  };
};
