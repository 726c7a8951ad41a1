import { createStore } from "zustand/vanilla";
import { clearWithUser } from "./stores/userData";

/**
 * Whether a service has said that the user is excluded from play, which may have happened on another device, or has refused a
 * payment, or the search for one, because the operator has blocked the account.
 */
export const exclusion = createStore(() => false);

clearWithUser(() => exclusion.setState(false));
