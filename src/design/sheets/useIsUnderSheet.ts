import { use } from "react";
import { useStore } from "zustand";
import { StageContext } from "./stage/stage";

/** Whether a sheet lies over the screens, or is still on its way out. */
export const useIsUnderSheet = () => useStore(use(StageContext).store, ({ sheets }) => sheets.length > 0);
