import { createNavigationContainerRef } from "@react-navigation/native";
import type { Routes } from "./routes";

export const ROOT_NAVIGATOR_ID = "root_navigator";

/** The navigation container, for code outside screens. */
export const navigationRef = createNavigationContainerRef<Routes>();

/** Does nothing while the container isn't ready. */
export const navigate: typeof navigationRef.navigate = (...target: unknown[]) => {
  if (navigationRef.isReady()) (navigationRef.navigate as (...target: unknown[]) => void)(...target);
};

export const goBack = () => {
  if (navigationRef.isReady() && navigationRef.canGoBack()) navigationRef.goBack();
};

/**
 * Whether the sign-in has replaced all screens, because the session has ended. Another user may sign in there, who must not see
 * what the previous one did. A guest's sign-in doesn't count: it opens above other screens.
 */
export const hasSessionEnded = () =>
  navigationRef.isReady() && navigationRef.getRootState()?.routes[0]?.name === "Login";
