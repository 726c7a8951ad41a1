import type { GallerySections } from "../../design/gallery/sections";
import { loadLater } from "../../foundation/loadLater";

/** What the folders above the design show in the gallery. */
export const areaSections: GallerySections = {
  scoreBoards: loadLater(() => import("../../sports/gallery/ScoreBoardSection")),
};
