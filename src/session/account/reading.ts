import type { UseQueryOptions } from "@tanstack/react-query";
import { useSource } from "../../foundation/source";
import { user } from "../user/user";

/** What a screen may say about a read: which part it wants, when to ask again. */
export type ReadOptions<Body, Data> = Omit<UseQueryOptions<Body, Error, Data>, "queryKey" | "queryFn">;

/** Without a valid session nothing about the user is asked for. */
export const useHasValidSession = () => useSource(user, () => !user.sessionHasExpired());
