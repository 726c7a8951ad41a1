import type { SheetKit } from "./types";

let kit: SheetKit | undefined;

/** The kit, if it has been fetched. What is drawn inside a sheet can rely on it. */
export const getSheetKit = () => kit;

/** Sheets, gestures and their motion weigh more than the first screen: they load when idle or with the first sheet. */
export async function fetchSheetKit() {
  kit = await import("../kit/kit");
  return kit;
}
