import { whenIdle } from "../../foundation/effects/scheduling";
import type { RouteScreen } from "./routes";

/** Loads the code of screens that are likely to come, once there is time. What fails now loads as the screen opens. */
export const fetchAhead = (screens: readonly RouteScreen[]) =>
  whenIdle(() => {
    for (const screen of screens) screen.fetch?.().catch(() => {});
  }, 3000);
