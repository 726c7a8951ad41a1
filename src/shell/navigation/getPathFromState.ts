import { getPathFromState as getPath, type InitialState } from "@react-navigation/native";
import { type LinkConfig, linkTable, pickParams } from "./linkTable";

/** The open routes with nothing but the params that the link table names. */
function withNamedParams(state: InitialState, screens: Record<string, LinkConfig> = {}): InitialState {
  const route = state.routes[state.index ?? state.routes.length - 1];
  if (!route) return state;
  const link = screens[route.name];
  // Tabs that a screen draws by itself are no part of its address.
  const isScreen = link?.path !== undefined && !link.screens;
  return {
    routes: [
      {
        name: route.name,
        params: pickParams(route.params, link, "stringify"),
        state: isScreen ? undefined : route.state && withNamedParams(route.state, link?.screens),
      },
    ],
  };
}

/**
 * The page's address for what is open. Browsers keep addresses in their history, so they never hold what screens hand to
 * each other: records, tokens, a person's data.
 */
export function getPathFromState(state: InitialState) {
  const path = getPath(withNamedParams(state, linkTable.screens), linkTable);
  return path === "/Splash" ? "/" : path;
}
