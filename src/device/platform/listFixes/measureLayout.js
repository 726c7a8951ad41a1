import { measureFirstChildLayout as measureScaled } from "@shopify/flash-list/dist/recyclerview/utils/measureLayout";

export * from "@shopify/flash-list/dist/recyclerview/utils/measureLayout";

/** Undoes the scaling of the animation that opens a page. Otherwise lists would keep the size measured during it. */
export function measureFirstChildLayout(child, list) {
  const scaled = measureScaled(child, list);
  const listBox = list.getBoundingClientRect();
  const childBox = child.getBoundingClientRect();
  // `offsetWidth` isn't scaled. 0.25 means that everything must be 25% larger.
  const increase = listBox.width ? list.offsetWidth / listBox.width - 1 : 0;
  return {
    x: scaled.x + (childBox.left - listBox.left) * increase,
    y: scaled.y + (childBox.top - listBox.top) * increase,
    width: scaled.width * (1 + increase),
    height: scaled.height * (1 + increase),
  };
}
