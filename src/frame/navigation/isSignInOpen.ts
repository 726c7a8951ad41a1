import { navigationRef } from "./navigationRef";

/** Whether a session that has ended has led to the sign-in. Whoever comes next there must not see what the former user did. */
export const isSignInOpen = () => navigationRef.isReady() && navigationRef.getRootState()?.routes[0]?.name === "Login";
