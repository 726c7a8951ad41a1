import type { Changes, LayoutView, Screen, StartOptions } from "../native/contract.ts";
import { findFaults } from "./faults.ts";
import { drawPicture, type PropsByTag } from "./picture.ts";
import { browserRules, createTree, phoneRules } from "./tree.ts";

export const screens: Record<StartOptions["system"], Screen> = {
  android: { width: 360, height: 800, insets: { top: 32, right: 0, bottom: 48, left: 0 } },
  ios: { width: 393, height: 852, insets: { top: 59, right: 0, bottom: 34, left: 0 } },
};

/** Stories leave no space for the status bar. */
export const getScreenForStories = ({ insets, ...screen }: Screen): Screen => ({
  ...screen,
  insets: { ...insets, top: 0 },
});

/** Lays out the app's views as phones do, and also as browsers do, because `findFaults` reports the differences. */
export function createLayout(screen: Screen) {
  const phone = createTree(screen, phoneRules);
  const browser = createTree(screen, browserRules);
  const views = new Map<number, LayoutView>();
  /** Changes that the browser's layout doesn't include yet. It is updated only when `findFaults` needs it. */
  const pending: Changes[] = [];
  let rootTags: number[] = [];

  return {
    layOut(changes: Changes) {
      for (const view of changes.changed) views.set(view.tag, view);
      for (const tag of changes.removed) views.delete(tag);
      rootTags = changes.rootTags;
      pending.push(changes);
      return phone.layOut(changes);
    },
    draw: (file: string, propsByTag: PropsByTag, keyboardHeight: number) =>
      drawPicture(file, { rootTags, views, boxes: phone.boxes, propsByTag, screen, keyboardHeight }),
    findFaults(keyboardHeight: number) {
      for (const changes of pending.splice(0)) browser.layOut(changes);
      return findFaults({ rootTags, views, boxes: phone.boxes, browserBoxes: browser.boxes, screen, keyboardHeight });
    },
  };
}
