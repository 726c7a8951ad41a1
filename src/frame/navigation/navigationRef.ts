import { createNavigationContainerRef } from "@react-navigation/native";
import type { Routes } from "./routes";

/** The stack of full screens, for screens inside it that have to find it. */
export const ROOT_NAVIGATOR_ID = "root_navigator";

/** The one navigation container, for code that has no screen's navigation at hand. */
export const navigationRef = createNavigationContainerRef<Routes>();

/** Does nothing while the container isn't ready. */
export const navigate: typeof navigationRef.navigate = (...target: unknown[]) => {
  if (navigationRef.isReady()) (navigationRef.navigate as (...target: unknown[]) => void)(...target);
};

export const goBack = () => {
  if (navigationRef.isReady() && navigationRef.canGoBack()) navigationRef.goBack();
};
