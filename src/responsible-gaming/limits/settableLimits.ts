import { type RouteProp, useRoute } from "@react-navigation/native";
import { limitTypes } from "../../foundation/answers/limits";
import type { Routes } from "../../frame/navigation/routes";
import type { LimitRoutes } from "../LimitKind";
import { LIMIT_DURATION, limitKinds } from "../limitKinds";

/** The kinds of limits that users can set, in the order of the menu. */
export const settableLimits = limitTypes.flatMap((type) => {
  const { setting } = limitKinds[type];
  return setting ? { ...setting, type } : [];
});

export type SettableLimit = (typeof settableLimits)[number];

/** The kind of limit that a screen is about, by its route, and the period if it has one. */
export function useLimitOfScreen() {
  const { name, params } = useRoute<RouteProp<Routes, LimitRoutes[keyof LimitRoutes]>>();
  const limit = settableLimits.find(({ routes }) => Object.values(routes).some((route) => route === name));
  if (!limit) throw new Error(`No kind of limit has the route "${name}".`);
  const duration = limit.hasPeriods ? params?.duration : undefined;
  return {
    limit,
    duration,
    period: duration ? LIMIT_DURATION[duration] : "",
    /** The period as the service and the reports take it. */
    scope: duration ? { duration } : {},
  };
}
