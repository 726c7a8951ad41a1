import type { UseQueryOptions } from "@tanstack/react-query";

/** What a screen may say about a read: which part it wants, when to ask again. */
export type ReadOptions<Body, Data> = Omit<UseQueryOptions<Body, Error, Data>, "queryKey" | "queryFn">;
