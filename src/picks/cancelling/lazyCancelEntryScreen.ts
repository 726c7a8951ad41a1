import { loadScreen } from "../../frame/navigation/routes";

/** Used by the route, and by the button, which prefetches the screen. */
export const cancelEntryScreen = loadScreen(() => import("./CancelEntryScreen"));
