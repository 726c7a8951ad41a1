import { loadScreen } from "../../frame/navigation/routes";

/** The lobby prefetches this screen, because its opening animation must not wait for the code. */
export const searchScreen = loadScreen(() => import("./SearchScreen"));
