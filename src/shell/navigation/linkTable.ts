import type { LinkConfig } from "../../frame/navigation/routes";
import { rootRoutes } from "./rootRoutes";

const screens: Record<string, LinkConfig> = Object.fromEntries(
  rootRoutes.flatMap(([name, { link }]) => (link === undefined ? [] : [[name, link]])),
);

/** Every path that opens a route, as the navigation kit wants to be told. "Splash" lies below what a page opens with. */
export const linkTable = { initialRouteName: "Splash" as const, screens };

/** The screens of these do something as they open, which no link may ask for. */
export const LINK_BLOCKED_PATHS = ["picks/submit-entry", "picks/cancel-entry", "QuickAmountSheetScreen"];

export function canLinkOpen(routeName: string) {
  const link = screens[routeName];
  return link !== undefined && !(typeof link === "string" && LINK_BLOCKED_PATHS.includes(link));
}

/** The params that a link's entry names: in its path, or by saying what becomes of them. */
export function namedParams(link: LinkConfig | undefined) {
  const { path = "", parse = {} } = typeof link === "string" ? { path: link } : (link ?? {});
  return new Set([...[...path.matchAll(/:(\w+)/g)].map(([, name]) => name), ...Object.keys(parse)]);
}
