import { measureFirstChildLayout as measureDrawn } from "@shopify/flash-list/dist/recyclerview/utils/measureLayout";

export * from "@shopify/flash-list/dist/recyclerview/utils/measureLayout";

/** Undoes the scaling of the animation that opens a page. Otherwise lists would keep the size measured during it. */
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
