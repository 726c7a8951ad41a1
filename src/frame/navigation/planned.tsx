import type { ComponentType } from "react";
import { loadLater } from "../../foundation/loadLater";

const PlannedScreen = loadLater(() => import("./PlannedScreen"));

/** Stands in a route's entry until its screen is built, and says which. A piece of it that works already can be used there. */
export const planned = (title: string, Piece?: ComponentType) => () => (
  <PlannedScreen title={title}>{Piece ? <Piece /> : null}</PlannedScreen>
);
