import { isWeb } from "../../device/platform/platform";
import type { LinkValue, RouteTable } from "../../frame/navigation/routes";
import { rootRoutes } from "./rootRoutes";

/** What opens a route and those inside it. Paths stand here without that of the navigator around them. */
export type LinkConfig = {
  path?: string;
  alias?: string[];
  /** Reads what a link may set. */
  parse?: Record<string, (text: string) => unknown>;
  /** Writes what stands in the page's address. */
  stringify?: Record<string, (value: string) => string>;
  initialRouteName?: string;
  screens?: Links;
};
type Links = { [name: string]: LinkConfig };

const readers = {
  text: (text: string) => text,
  number: (text: string) => (text.trim() && Number.isFinite(Number(text)) ? Number(text) : undefined),
  "yes or no": (text: string) => (text === "true" ? true : text === "false" ? false : undefined),
};

const readerOf = (value: LinkValue) => (typeof value === "function" ? value : readers[value]);

function detailsOf({ link }: RouteTable[string]): LinkConfig {
  if (!link || typeof link === "string") return { path: link };
  const { path, alias, params = {}, inAddress, isAddressOnly } = link;
  if (isAddressOnly && !isWeb) return {};
  const parse = Object.fromEntries(Object.entries(params).map(([name, value]) => [name, readerOf(value as LinkValue)]));
  return { path, alias, parse, stringify: inAddress as LinkConfig["stringify"] };
}

/** The links into a navigator whose own path is `start`. */
function linksIn(routes: RouteTable, start = ""): Links {
  const leadsDeeper = (path: string, name: string) =>
    Object.values(routes).some((holder) => holder.routes?.[name] && path.startsWith(`${holder.link}/`));
  const links: Links = {};
  for (const [name, route] of Object.entries(routes)) {
    const { path, alias, ...values } = detailsOf(route);
    if (path && !leadsDeeper(path, name)) {
      // What also stands in a home is found there, too, by the home's path before its own: a page that is loaded anew stays.
      const [rest, ...others] = [path, ...(alias ?? [])].map((whole) => whole.replace(start, ""));
      links[name] = { path: rest, alias: others, ...values };
    }
    const screens = linksIn(route.routes ?? {}, path ? `${path}/` : start);
    if (Object.keys(screens).length) {
      links[name] = { ...links[name], initialRouteName: route.initialRouteName, screens };
    }
  }
  return links;
}

const screens = linksIn(Object.fromEntries(rootRoutes));

/** Every path that opens a route, as the navigation kit wants to be told. "Splash" lies below what a page opens with. */
export const linkTable = { initialRouteName: "Splash" as const, screens };

/**
 * The address of a screen that its name is enough for, or of the first one in a navigator. What only other stacks hold is
 * looked for in the account, unless it is a tab of a home.
 */
export function pathTo(name: string, home = name in screens ? "" : "AccountHome"): string | undefined {
  const holder = screens[home];
  const link = (holder?.screens ?? screens)[name];
  const first = link?.screens?.[link.initialRouteName ?? ""];
  const path = (first ?? link)?.path?.replace(/\/:\w+\?$/, "");
  return path === undefined || path.includes(":") ? undefined : `/${holder ? `${holder.path}/` : ""}${path}`;
}

const closedRoutes = rootRoutes.filter(([, { isClosedToLinks }]) => isClosedToLinks);

/** The screens of these do something as they open, which no link may ask for. */
export const LINK_BLOCKED_PATHS = closedRoutes.map(([name, route]) => detailsOf(route).path ?? name);

/**
 * Whether a browser's buttons may open a closed route again: a link can do that, too, if only within an account or a home,
 * or the route says so.
 */
export function canComeBack(routeName: string) {
  const route = rootRoutes.find(([name]) => name === routeName)?.[1];
  if (!route || route.isClosedToLinks) return false;
  return routeName in screens || Boolean(route.link) || route.comesBack === true;
}

/** Of a route's params those that a link may set, or that stand in the page's address. Those in the path do both. */
export function pickParams(params: object | undefined, link: LinkConfig = {}, by: "parse" | "stringify") {
  const inPath = [...(link.path ?? "").matchAll(/:(\w+)/g)].map(([, name]) => name);
  const names = new Set([...inPath, ...Object.keys(link[by] ?? {})]);
  // A link that names one twice gives a list.
  const isOne = (value: unknown) => value !== undefined && value !== null && !Array.isArray(value);
  const picked = Object.entries(params ?? {}).filter(([name, value]) => names.has(name) && isOne(value));
  return picked.length ? Object.fromEntries(picked) : undefined;
}
