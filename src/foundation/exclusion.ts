import { createStore } from "zustand/vanilla";
import { clearOnSignOut } from "./stores/userData";

/**
 * Whether a service has reported that the user is excluded from play, perhaps on another device, or that the operator has blocked
 * the account.
 */
export const userExclusion = createStore(() => false);

clearOnSignOut(() => userExclusion.setState(false));
