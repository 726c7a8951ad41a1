import { loadScreen } from "../../frame/navigation/routes";

/** Separate from the route, so that the sheet before it can prefetch the screen. */
export const cancelEntryScreen = loadScreen(() => import("./CancelEntryScreen"));
