import type { UseQueryOptions } from "@tanstack/react-query";

export const authUserKeys = {
  all: ["auth-user"],
  config: () => [...authUserKeys.all, "config"],
  info: () => [...authUserKeys.all, "info"],
  settings: () => [...authUserKeys.all, "settings"],
};

/** The query keys of the limits that users set themselves. */
export const userLimitsKeys = {
  all: ["user-limits"],
  limits: () => [...userLimitsKeys.all, "limits"],
  confirmations: () => [...userLimitsKeys.all, "confirmations"],
};

/** The query options that callers can set, such as which part of the data they need. */
export type ReadOptions<Body, Data> = Omit<UseQueryOptions<Body, Error, Data>, "queryKey" | "queryFn">;
