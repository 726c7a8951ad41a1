import type { Service } from "./service.ts";

/** The description of each control route, for `GET /services/control`. */
export const controlRoutes = new Map<string, string>();

/**
 * Returns a service's route by which tests and developers control the back end, and lists its description. Its path is relative
 * to the control address:
 * "POST matches/:id" -> "POST /services/control/matches/:id".
 */
export function controlRoute(
  relativeRoute: string,
  description: string,
  handle: NonNullable<Service["routes"]>[string],
): Service["routes"] {
  const route = relativeRoute.replace(" ", " /services/control/");
  controlRoutes.set(route, description);
  return { [route]: handle };
}
