import type { Service } from "./service.ts";

/** What each control address does, for `GET /services/control`. */
export const controlRoutes = new Map<string, string>();

/** Adds a route below the control address, by which tests and developers control the back end: "POST matches/:id". */
export function addControlRoute(
  address: string,
  about: string,
  respond: NonNullable<Service["routes"]>[string],
): Service["routes"] {
  const route = address.replace(" ", " /services/control/");
  controlRoutes.set(route, about);
  return { [route]: respond };
}
