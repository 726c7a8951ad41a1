import type { Route } from "../../frame/navigation/routes";
import { rootRoutes } from "./rootRoutes";

type Entry = (typeof rootRoutes)[number];

const screensIn = (routes: Entry[]): Entry[] =>
  routes.flatMap(([name, route]) => (route.routes ? screensIn(Object.entries(route.routes)) : [[name, route]]));

const screens = new Map(screensIn(rootRoutes));

const screensFor = (...access: Route<unknown>["access"][]) =>
  [...screens].filter(([, route]) => access.includes(route.access)).map(([name]) => name);

/** An expired session changes nothing here. */
export const PUBLIC_ROUTES = screensFor("anyone");

/** Where a guest may stay. */
export const GUEST_ROUTES = screensFor("anyone", "guests");

/** While the code of a navigator loads, the screens inside it aren't there yet. */
export const isScreen = (name: string) => screens.has(name);

export const tellsOfMoney = (name: string) => !!screens.get(name)?.tellsOfMoney;

export const shouldTrackScreenView = (name: string) => !screens.get(name)?.reportsOwnViews;
