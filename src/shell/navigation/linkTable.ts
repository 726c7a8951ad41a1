import type { LinkDetails, RouteTable } from "../../frame/navigation/routes";
import { rootRoutes } from "./rootRoutes";

/** What opens a route and those inside it. Paths stand here without that of the navigator around them. */
export type LinkConfig = Partial<LinkDetails> & { initialRouteName?: string; screens?: Links };
type Links = { [name: string]: LinkConfig };

const detailsOf = ({ link }: RouteTable[string]): Partial<LinkDetails> =>
  typeof link === "string" ? { path: link } : (link ?? {});

/** The links into a navigator whose own path is `start`. */
function linksIn(routes: RouteTable, start = ""): Links {
  const leadsDeeper = (path: string, name: string) =>
    Object.values(routes).some((holder) => holder.routes?.[name] && path.startsWith(`${holder.link}/`));
  const links: Links = {};
  for (const [name, route] of Object.entries(routes)) {
    const { path, alias, ...values } = detailsOf(route);
    if (path?.startsWith(start) && !leadsDeeper(path, name)) {
      const [rest, ...others] = [path, ...(alias ?? [])].map((whole) => whole.slice(start.length));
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

const closedRoutes = rootRoutes.filter(([, { isClosedToLinks }]) => isClosedToLinks);

/** The screens of these do something as they open, which no link may ask for. */
export const LINK_BLOCKED_PATHS = closedRoutes.map(([name, route]) => detailsOf(route).path ?? name);

export const canLinkOpen = (routeName: string) =>
  routeName in screens && !closedRoutes.some(([name]) => name === routeName);

/** The params that a link's entry names: in its path, or by saying what becomes of them. */
export const namedParams = ({ path = "", parse = {} }: LinkConfig = {}) =>
  new Set([...[...path.matchAll(/:(\w+)/g)].map(([, name]) => name), ...Object.keys(parse)]);
