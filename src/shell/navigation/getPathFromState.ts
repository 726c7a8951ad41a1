import { getPathFromState as getPath, type InitialState } from "@react-navigation/native";
import { type LinkConfig, linkTable, pickParams } from "./linkTable";

/** Returns the open routes with only the params that the link table names. */
function withNamedParams(state: InitialState, screens: Record<string, LinkConfig> = {}): InitialState {
  const route = state.routes[state.index ?? state.routes.length - 1];
  if (!route) return state;
  const link = screens[route.name];
  // Such a screen can still contain tabs, but they aren't part of its URL.
  const isInnermostScreen = link?.path !== undefined && !link.screens;
  return {
    routes: [
      {
        name: route.name,
        params: pickParams(route.params, link, "stringify"),
        state: isInnermostScreen ? undefined : route.state && withNamedParams(route.state, link?.screens),
      },
    ],
  };
}

/**
 * Returns the URL for the open routes. Browsers store URLs in their history, so they never contain what screens pass to
 * each other, such as records, tokens or personal data.
 */
export function getPathFromState(state: InitialState) {
  const path = getPath(withNamedParams(state, linkTable.screens), linkTable);
  return path === "/Splash" ? "/" : path;
}
