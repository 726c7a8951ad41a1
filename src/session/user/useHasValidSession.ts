import { useSource } from "../../foundation/source";
import { user } from "./user";

/** Without a valid session nothing about the user is asked for. */
export const useHasValidSession = () => useSource(user, () => !user.sessionHasExpired());
