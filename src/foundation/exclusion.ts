import { createStore } from "zustand/vanilla";
import { clearWithUser } from "./stores/userData";

/**
 * Whether a service has said that the user is excluded from play, or that the operator has blocked the account. That may have
 * happened on another device.
 */
export const exclusion = createStore(() => false);

clearWithUser(() => exclusion.setState(false));
