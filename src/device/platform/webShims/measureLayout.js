import { measureFirstChildLayout as measureDrawn } from "@shopify/flash-list/dist/recyclerview/utils/measureLayout";

export * from "@shopify/flash-list/dist/recyclerview/utils/measureLayout";

/** Corrects the size for the animation in which pages open: lists would keep the width that they have during it. */
export function measureFirstChildLayout(child, list) {
  const drawn = measureDrawn(child, list);
  const from = list.getBoundingClientRect();
  const to = child.getBoundingClientRect();
  const missing = from.width ? list.offsetWidth / from.width - 1 : 0;
  return {
    x: drawn.x + (to.left - from.left) * missing,
    y: drawn.y + (to.top - from.top) * missing,
    width: drawn.width * (1 + missing),
    height: drawn.height * (1 + missing),
  };
}
