import { loadScreen } from "../../frame/navigation/routes";

/** Apart from its route, so that the list can fetch it ahead. */
export const entryScreen = loadScreen(() => import("./EntryScreen"));
