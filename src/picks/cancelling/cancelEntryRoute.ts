import { loadScreen } from "../../frame/navigation/routes";

/** Apart from its route, so that whoever leads to it can fetch it ahead. */
export const cancelEntryScreen = loadScreen(() => import("./CancelEntryScreen"));
