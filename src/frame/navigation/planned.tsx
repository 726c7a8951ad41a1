import { loadLater } from "../../foundation/loadLater";

const PlannedScreen = loadLater(() => import("./PlannedScreen"));

/** Stands in a route's entry until its screen is built, and says which. */
export const planned = (title: string) => () => <PlannedScreen title={title} />;
