import { isWeb } from "../../device/platform/platform";
import type { LinkValue, RouteTable } from "../../frame/navigation/routes";
import { rootRoutes } from "./rootRoutes";

/**
 * The links of a route and of its nested routes. Paths of nested routes don't repeat the surrounding navigator's path.
 */
export type LinkConfig = {
  path?: string;
  alias?: string[];
  parse?: Record<string, (text: string) => unknown>;
  stringify?: Record<string, (value: string) => string>;
  initialRouteName?: string;
  screens?: Links;
};
type Links = { [name: string]: LinkConfig };

const parsers = {
  text: (text: string) => text,
  number: (text: string) => (text.trim() && Number.isFinite(Number(text)) ? Number(text) : undefined),
  "yes or no": (text: string) => (text === "true" ? true : text === "false" ? false : undefined),
};

const getParser = (value: LinkValue) => (typeof value === "function" ? value : parsers[value]);

function getLinkConfig({ link }: RouteTable[string]): LinkConfig {
  if (!link || typeof link === "string") return { path: link };
  const { path, alias, params = {}, stringify, isWebOnly } = link;
  if (isWebOnly && !isWeb) return {};
  const parse = Object.fromEntries(
    Object.entries(params).map(([name, value]) => [name, getParser(value as LinkValue)]),
  );
  return { path, alias, parse, stringify: stringify as LinkConfig["stringify"] };
}

/** Returns the links of a navigator's routes. `navigatorPath` is the navigator's own path, such as "picks/". */
function getLinks(routes: RouteTable, navigatorPath = ""): Links {
  /** "Timeout" is beside the navigator "AccountHome" and also inside it. The link "account/timeout" opens the inner one. */
  const opensInNavigator = (path: string, name: string) =>
    Object.values(routes).some((navigator) => navigator.routes?.[name] && path.startsWith(`${navigator.link}/`));
  const links: Links = {};
  for (const [name, route] of Object.entries(routes)) {
    const { path, alias, ...paramConfig } = getLinkConfig(route);
    if (path && !opensInNavigator(path, name)) {
      // React Navigation puts the navigator's path before that of the route. So inside the home "picks", the path "picks/home" is
      // shortened to "home". "account/timeout" isn't shortened, and its URL becomes "picks/account/timeout", so that a reloaded page
      // opens in the same home.
      const removeNavigatorPath = (fullPath: string) => fullPath.replace(navigatorPath, "");
      links[name] = { path: removeNavigatorPath(path), alias: (alias ?? []).map(removeNavigatorPath), ...paramConfig };
    }
    const screens = getLinks(route.routes ?? {}, path ? `${path}/` : navigatorPath);
    if (Object.keys(screens).length) {
      links[name] = { ...links[name], initialRouteName: route.initialRouteName, screens };
    }
  }
  return links;
}

const screens = getLinks(Object.fromEntries(rootRoutes));

/** Every path that opens a route, in React Navigation's format. When a link starts the app, "Splash" is below the linked screen. */
export const linkTable = { initialRouteName: "Splash" as const, screens };

/**
 * Returns the path of a screen without required params, or of a navigator's first screen. `navigatorName` is the navigator that
 * contains it. Without one, a screen that isn't in the root stack is looked up in the account.
 */
export function pathTo(name: string, navigatorName?: string): string | undefined {
  const isInRootStack = navigatorName === undefined && name in screens;
  const parent = isInRootStack ? undefined : screens[navigatorName ?? "AccountHome"];
  const link = (parent?.screens ?? screens)[name];
  const firstScreen = link?.screens?.[link.initialRouteName ?? ""];
  const optionalParam = /\/:\w+\?$/;
  const path = (firstScreen ?? link)?.path?.replace(optionalParam, "");
  if (path === undefined || path.includes(":")) return undefined;
  return parent ? `/${parent.path}/${path}` : `/${path}`;
}

const routesClosedToLinks = rootRoutes.filter(([, { isClosedToLinks }]) => isClosedToLinks);

export const isClosedToLinks = (routeName: unknown) => routesClosedToLinks.some(([name]) => name === routeName);

export const LINK_BLOCKED_PATHS = routesClosedToLinks.map(([name, route]) => getLinkConfig(route).path ?? name);

/**
 * Whether a browser's back and forward buttons may reopen a route that the user has left. That is allowed if a link could open
 * it, even if only inside the account or a home, or if the route table marks it with `canReopenFromHistory`.
 */
export function canReopenRoute(routeName: string) {
  const route = rootRoutes.find(([name]) => name === routeName)?.[1];
  if (!route || route.isClosedToLinks) return false;
  return routeName in screens || Boolean(route.link) || route.canReopenFromHistory === true;
}

/**
 * Returns the params that a link may set (`parse`) or that are part of the page's URL (`stringify`). Those that the path itself
 * contains, such as "entryId" in "entry/:entryId", are always included.
 */
export function pickParams(params: object | undefined, link: LinkConfig = {}, field: "parse" | "stringify") {
  const inPath = [...(link.path ?? "").matchAll(/:(\w+)/g)].map(([, name]) => name);
  const names = new Set([...inPath, ...Object.keys(link[field] ?? {})]);
  // A param that occurs twice in a link becomes an array, which no screen expects.
  const isSingleValue = (value: unknown) => value !== undefined && value !== null && !Array.isArray(value);
  const picked = Object.entries(params ?? {}).filter(([name, value]) => names.has(name) && isSingleValue(value));
  return picked.length ? Object.fromEntries(picked) : undefined;
}
