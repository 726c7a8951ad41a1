import { loadScreen } from "../../frame/navigation/routes";

/** Used by the route, and by the list of entries, which prefetches the screen. */
export const entryScreen = loadScreen(() => import("./EntryScreen"));
