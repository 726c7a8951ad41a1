import type { Changes, LaidOut, Screen, Style } from "../native/contract.ts";
import { findFaults } from "./faults.ts";
import { drawPicture } from "./picture.ts";
import { browserRules, createTree, phoneRules } from "./tree.ts";

/** Lays the app's views out as phones do. */
export function createLayout(screen: Screen) {
  const phone = createTree(screen, phoneRules);
  const browser = createTree(screen, browserRules);
  const views = new Map<number, LaidOut>();
  const waiting: Changes[] = [];
  let top: number[] = [];

  return {
    change(changes: Changes) {
      for (const view of changes.news) views.set(view.tag, view);
      for (const tag of changes.gone) views.delete(tag);
      top = changes.top;
      waiting.push(changes);
      return phone.change(changes);
    },
    draw: (file: string, looks: Map<number, Style>, keyboard: number) =>
      drawPicture(file, { top, views, boxes: phone.boxes, looks, screen, keyboard }),
    findFaults(keyboard: number) {
      for (const changes of waiting.splice(0)) browser.change(changes);
      return findFaults({ top, views, boxes: phone.boxes, inBrowser: browser.boxes, screen, keyboard });
    },
  };
}
