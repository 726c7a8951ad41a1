import type { StackNavigationOptions } from "@react-navigation/stack";
import { returnToOpenRoute } from "./returnToOpenRoute";

/** What every stack of the app shares. */
export const stackProps = {
  UNSTABLE_router: returnToOpenRoute,
  // A covered list would come back at its top.
  detachInactiveScreens: false,
};

export const stackScreenOptions: StackNavigationOptions = {
  headerShown: false,
  freezeOnBlur: true,
  // Lets the screen's list scroll, not the page.
  cardStyle: { flex: 1, minHeight: 0, overflow: "hidden" },
};
