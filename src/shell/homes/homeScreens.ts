import { loadLater } from "../../foundation/loadLater";

export const PickemHome = loadLater(() => import("./PickemTabsNavigator"));
export const SbkHome = loadLater(() => import("./SbkTabsNavigator"));
