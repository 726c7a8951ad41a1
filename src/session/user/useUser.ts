import { useSyncExternalStore } from "react";
import { actions } from "./actions";
import { user } from "./user";

/** Who is here, and what can be done about it. */
export const useUser = () => ({ ...useSyncExternalStore(user.subscribe, user.getState), ...actions });
