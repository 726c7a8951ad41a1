import type { Route } from "../../frame/navigation/routes";
import { rootRoutes } from "./rootRoutes";

type RouteEntry = (typeof rootRoutes)[number];

const screensIn = (routes: RouteEntry[]): RouteEntry[] =>
  routes.flatMap(([name, route]) => (route.routes ? screensIn(Object.entries(route.routes)) : [[name, route]]));

const screens = new Map(screensIn(rootRoutes));

const screensFor = (...access: Route<unknown>["access"][]) =>
  [...screens].filter(([, route]) => access.includes(route.access)).map(([name]) => name);

/** Screens that stay open when the session expires. */
export const PUBLIC_ROUTES = screensFor("anyone");

/** Screens that guests may see. */
export const GUEST_ROUTES = screensFor("anyone", "guests and users");

/** Whether the name is a screen's, not a navigator's. While a navigator's code loads, the navigation state ends at the navigator. */
export const isScreen = (name: string) => screens.has(name);

/** Returns a screen's route, also of a nested one. */
export const findRoute = (name: string) => screens.get(name);

export const showsPaymentResult = (name: string) => !!screens.get(name)?.showsPaymentResult;

export const shouldTrackScreenView = (name: string) => !screens.get(name)?.tracksOwnScreenViews;
