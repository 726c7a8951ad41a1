import { loadScreen } from "../../frame/navigation/routes";

/** Separate from the route, so that the list can prefetch the screen. */
export const entryScreen = loadScreen(() => import("./EntryScreen"));
