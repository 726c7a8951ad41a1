import type { QueryKey } from "@tanstack/react-query";
import { queryClient } from "./queryClient";

/** Resolves when the running requests of these queries have ended. */
export const untilFetched = (queryKey: QueryKey) =>
  queryClient.refetchQueries({ queryKey, fetchStatus: "fetching" }, { cancelRefetch: false });
