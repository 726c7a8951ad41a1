import { whenIdle } from "../../foundation/effects/scheduling";
import type { RouteScreen } from "./routes";

/** In milliseconds. After this time, the code loads even if the app isn't idle. */
const MAX_WAIT = 3000;

/**
 * Loads the code of screens that are likely to open next, when the app is idle. If that fails, it loads when the screen
 * opens.
 */
export const prefetchScreens = (screens: readonly RouteScreen[]): void =>
  whenIdle(() => {
    for (const screen of screens) screen.fetch?.().catch(() => {});
  }, MAX_WAIT);
