import { loadLater } from "../../../foundation/loadLater";
import type { OpenSheet, SheetKit } from "./types";

let kit: SheetKit | undefined;

/** The kit, if it has been fetched. What is drawn inside a sheet can rely on it. */
export const getSheetKit = () => kit;

/** Sheets, gestures and their motion weigh more than the first screen: they load when idle or with the first sheet. */
export const OpenSheets = loadLater(async () => {
  const loaded = await import("../kit/kit");
  kit = loaded;
  return { default: (open: { sheets: readonly OpenSheet[] }) => <loaded.OpenSheets kit={loaded} {...open} /> };
});
