import { type RouteProp, useRoute } from "@react-navigation/native";
import type { Routes } from "../../frame/navigation/routes";
import type { LimitRoutes } from "../LimitDefinition";
import { LIMIT_DURATION, settableLimits } from "../limitDefinitions";

/** Returns the type of limit that belongs to the route, and the period in its params. */
export function useLimitOfScreen() {
  const { name, params } = useRoute<RouteProp<Routes, LimitRoutes[keyof LimitRoutes]>>();
  const limit = settableLimits.find(({ routes }) => Object.values(routes).some((route) => route === name));
  if (!limit) throw new Error(`No type of limit has the route "${name}".`);
  const duration = limit.hasPeriods ? params?.duration : undefined;
  return {
    limit,
    /** "WEEK", or undefined without a period. */
    duration,
    /** "Weekly", or empty without a period. */
    periodName: duration ? LIMIT_DURATION[duration] : "",
    /** For requests and analytics events: `{ duration: "WEEK" }`, or empty without a period. */
    durationParams: duration ? { duration } : {},
  };
}
