import { type RouteProp, useRoute } from "@react-navigation/native";
import type { Routes } from "../../frame/navigation/routes";
import type { LimitRoutes } from "../LimitDefinition";
import { LIMIT_DURATION, settableLimits } from "../limitDefinitions";

/** Returns the kind of limit that belongs to the route, and the period in its params. */
export function useLimitOfScreen() {
  const { name, params } = useRoute<RouteProp<Routes, LimitRoutes[keyof LimitRoutes]>>();
  const limit = settableLimits.find(({ routes }) => Object.values(routes).some((route) => route === name));
  if (!limit) throw new Error(`No kind of limit has the route "${name}".`);
  const duration = limit.hasPeriods ? params?.duration : undefined;
  return {
    limit,
    duration,
    period: duration ? LIMIT_DURATION[duration] : "",
    /** The period as the service and analytics expect it. */
    durationField: duration ? { duration } : {},
  };
}
