import { loadScreen } from "../../frame/navigation/routes";

/** The open search. Its code comes once the lobby has drawn its bar: the way in is a motion that must not wait. */
export const searchScreen = loadScreen(() => import("./SearchScreen"));
