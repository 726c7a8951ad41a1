/*
 * Turns batches of view changes into boxes, using one Yoga node for each view. `createTree` keeps
 * the nodes, child lists and last known boxes in maps by tag, which stay in step from call to
 * call. Each `layOut` passes changed styles through the `setters` table, relinks children, frees
 * removed nodes and lets Yoga calculate. It then walks down the nodes with a new layout to collect
 * the boxes that differ. Texts, text fields and switches get a measure function, which Yoga calls
 * during the calculation.
 */
import Yoga, {
  Align,
  BoxSizing,
  Display,
  Edge,
  type Errata,
  FlexDirection,
  Gutter,
  Justify,
  MeasureMode,
  type Node,
  Overflow,
  PositionType,
  Wrap,
} from "yoga-layout";
import type { Box, Changes, LayoutView, Screen, Style } from "../native/contract.ts";
import { createTextMeasure } from "./texts.ts";

type Value = number | "auto" | `${number}%`;

const aligns: Record<string, Align> = {
  auto: Align.Auto,
  "flex-start": Align.FlexStart,
  center: Align.Center,
  "flex-end": Align.FlexEnd,
  stretch: Align.Stretch,
  baseline: Align.Baseline,
  "space-between": Align.SpaceBetween,
  "space-around": Align.SpaceAround,
  "space-evenly": Align.SpaceEvenly,
};
const justifies: Record<string, Justify> = {
  "flex-start": Justify.FlexStart,
  center: Justify.Center,
  "flex-end": Justify.FlexEnd,
  "space-between": Justify.SpaceBetween,
  "space-around": Justify.SpaceAround,
  "space-evenly": Justify.SpaceEvenly,
};
const directions: Record<string, FlexDirection> = {
  row: FlexDirection.Row,
  "row-reverse": FlexDirection.RowReverse,
  column: FlexDirection.Column,
  "column-reverse": FlexDirection.ColumnReverse,
};
const wraps: Record<string, Wrap> = { wrap: Wrap.Wrap, "wrap-reverse": Wrap.WrapReverse, nowrap: Wrap.NoWrap };
const displays: Record<string, Display> = { none: Display.None, contents: Display.Contents, flex: Display.Flex };
const overflows: Record<string, Overflow> = {
  scroll: Overflow.Scroll,
  hidden: Overflow.Hidden,
  visible: Overflow.Visible,
};
const positions: Record<string, PositionType> = {
  absolute: PositionType.Absolute,
  relative: PositionType.Relative,
  static: PositionType.Static,
};
const boxSizings: Record<string, BoxSizing> = {
  "border-box": BoxSizing.BorderBox,
  "content-box": BoxSizing.ContentBox,
};

const edges: [name: string, edge: Edge][] = [
  ["", Edge.All],
  ["Horizontal", Edge.Horizontal],
  ["Vertical", Edge.Vertical],
  ["Left", Edge.Left],
  ["Top", Edge.Top],
  ["Right", Edge.Right],
  ["Bottom", Edge.Bottom],
  ["Start", Edge.Start],
  ["End", Edge.End],
];

type Setter = (node: Node, value: Value) => void;

/** Returns a setter for a property with named values, such as "flex-start". It ignores unknown ones. */
function choose<Choice>(choices: Record<string, Choice>, set: (node: Node, choice: Choice) => void): Setter {
  return (node, value) => {
    const choice = choices[value];
    if (choice !== undefined) set(node, choice);
  };
}

/**
 * The height defaults to 1, so "16/9" gives about 1.78 and 1.5 stays 1.5. Zero, and words such as
 * "auto", which become NaN, give undefined, which leaves the ratio unset.
 */
function parseRatio(value: Value) {
  const [width = 0, height = 1] = String(value).split("/").map(Number);
  return width / height || undefined;
}

const setters: Record<string, Setter> = {
  width: (node, value) => node.setWidth(value),
  height: (node, value) => node.setHeight(value),
  minWidth: (node, value) => node.setMinWidth(value as number),
  minHeight: (node, value) => node.setMinHeight(value as number),
  maxWidth: (node, value) => node.setMaxWidth(value as number),
  maxHeight: (node, value) => node.setMaxHeight(value as number),
  flex: (node, value) => node.setFlex(Number(value)),
  flexGrow: (node, value) => node.setFlexGrow(Number(value)),
  flexShrink: (node, value) => node.setFlexShrink(Number(value)),
  flexBasis: (node, value) => node.setFlexBasis(value),
  aspectRatio: (node, value) => node.setAspectRatio(parseRatio(value)),
  gap: (node, value) => node.setGap(Gutter.All, value as number),
  rowGap: (node, value) => node.setGap(Gutter.Row, value as number),
  columnGap: (node, value) => node.setGap(Gutter.Column, value as number),
  flexDirection: choose(directions, (node, choice) => node.setFlexDirection(choice)),
  flexWrap: choose(wraps, (node, choice) => node.setFlexWrap(choice)),
  display: choose(displays, (node, choice) => node.setDisplay(choice)),
  overflow: choose(overflows, (node, choice) => node.setOverflow(choice)),
  position: choose(positions, (node, choice) => node.setPositionType(choice)),
  boxSizing: choose(boxSizings, (node, choice) => node.setBoxSizing(choice)),
  alignItems: choose(aligns, (node, choice) => node.setAlignItems(choice)),
  alignSelf: choose(aligns, (node, choice) => node.setAlignSelf(choice)),
  alignContent: choose(aligns, (node, choice) => node.setAlignContent(choice)),
  justifyContent: choose(justifies, (node, choice) => node.setJustifyContent(choice)),
};
// Builds the names for each side: "Left" gives `marginLeft`, `paddingLeft`, `borderLeftWidth` and
// `left`, while the empty name gives `margin`, `padding` and `borderWidth`.
for (const [name, edge] of edges) {
  setters[`margin${name}`] = (node, value) => node.setMargin(edge, value);
  setters[`padding${name}`] = (node, value) => node.setPadding(edge, value as number);
  setters[`border${name}Width`] = (node, value) => node.setBorder(edge, Number(value));
  const position = name.toLowerCase() || "inset"; // "left", "top" and so on, or "inset" for all sides
  setters[position] = (node, value) => node.setPosition(edge, value as number);
}

/** Copying its style to another node resets that one. */
const defaultNode = Yoga.Node.create();
const fillParent: Style = { position: "absolute", left: 0, top: 0, right: 0, bottom: 0 };

type Size = { width: number; height: number };
type Measure = (maxWidth: number) => Size;

const switchSizes: Record<string, Size> = {
  AndroidSwitch: { width: 47, height: 27 },
  Switch: { width: 51, height: 31 },
};

/**
 * Returns a function that measures a text, text field or switch. Returns undefined for other views. A text consists of `runs`, each in
 * one style.
 */
function createViewMeasure({ name, style, runs }: LayoutView): Measure | undefined {
  if (runs) return createTextMeasure(runs, style);
  const textFieldSize = { width: 60, height: Math.ceil(Number(style.fontSize ?? 14) * 1.33) };
  const size = /TextInput/.test(name) ? textFieldSize : switchSizes[name];
  return size && (() => size);
}

/**
 * With 100 available, `AtMost` turns 120 into 100 and keeps 80, while `Exactly` gives 100 for
 * both. Without a limit, `available` holds no usable number, so the size passes unchanged.
 */
function limitSize(size: number, available: number, mode: MeasureMode) {
  if (mode === MeasureMode.Exactly) return available;
  return mode === MeasureMode.AtMost ? Math.min(size, available) : size;
}

export type Rules = {
  errata: Errata;
  /** Whether texts shrink when there is too little space. */
  doTextsShrink: boolean;
};
/** React Native keeps the bugs of early versions of its layout engine, because old apps rely on them. */
export const phoneRules: Rules = { errata: Yoga.ERRATA_ALL, doTextsShrink: false };
export const browserRules: Rules = { errata: Yoga.ERRATA_NONE, doTextsShrink: true };

const ROOT_TAG = 0;

/** Creates a tree of views that recalculates only the parts of the layout that have changed. */
export function createTree({ width, height, insets }: Screen, { errata, doTextsShrink }: Rules) {
  const config = Yoga.Config.create();
  config.setErrata(errata);
  config.setPointScaleFactor(3); // pixels per point
  /** Contains the outermost views, but is no view itself. */
  const root = Yoga.Node.create(config);
  /** The nodes of all views by tag. */
  const nodes = new Map<number, Node>();
  const nodeOf = (tag: number) => (tag === ROOT_TAG ? root : nodes.get(tag));

  /** Returns the styles that native code adds. */
  function nativeStyle({ name, style }: LayoutView): Style {
    if (/ModalHostView$/.test(name)) return fillParent;
    if (name !== "RNCSafeAreaView") return {};
    // An inset adds to the view's own padding: with `padding: 16` and a top inset of 32,
    // `paddingTop` becomes 48. The most specific padding counts. Top and bottom are on unless
    // `edges` says "off"; left and right get nothing.
    const edges = style.edges as unknown as Record<string, string> | undefined;
    const verticalPadding = style.paddingVertical ?? style.padding ?? 0;
    return {
      ...(edges?.top !== "off" && { paddingTop: Number(style.paddingTop ?? verticalPadding) + insets.top }),
      ...(edges?.bottom !== "off" && { paddingBottom: Number(style.paddingBottom ?? verticalPadding) + insets.bottom }),
    };
  }

  function update(view: LayoutView) {
    const node = nodes.get(view.tag) ?? Yoga.Node.create(config);
    nodes.set(view.tag, node);
    // Setters run only for values that are present, so a property that the new style no longer has
    // would otherwise keep its old value.
    node.copyStyle(defaultNode);
    // Comes before the setters, so that the view's own `flexShrink` wins.
    if (doTextsShrink && view.runs) node.setFlexShrink(1);
    // Native styles come last and win, since their padding already includes the view's own.
    const style = { ...view.style, ...nativeStyle(view) };
    for (const [key, set] of Object.entries(setters)) {
      const value = style[key];
      if (value === undefined) continue;
      try {
        set(node, value as Value);
      } catch {
        // Phones don't support the value either, for example "fit-content".
      }
    }
    // Yoga allows no children on a node with a measure function, so views measured here must come
    // with an empty child list.
    const measure = createViewMeasure(view);
    if (!measure) return;
    node.setMeasureFunc((maxWidth, widthMode, maxHeight, heightMode) => {
      const size = measure(widthMode === MeasureMode.Undefined ? Number.POSITIVE_INFINITY : maxWidth);
      return {
        width: limitSize(size.width, maxWidth, widthMode),
        height: limitSize(size.height, maxHeight, heightMode),
      };
    });
    // Yoga can't tell that a text's content changed while its style stayed the same, and would
    // reuse the old measurement. It accepts this call only on nodes with a measure function, hence
    // the return above.
    node.markDirty();
  }

  const childrenOf = new Map<number, number[]>();
  function setChildren(tag: number, tags: number[]) {
    // Relinking would make Yoga recalculate, so an unchanged list is left alone.
    if ((childrenOf.get(tag) ?? []).join() === tags.join()) return;
    // Even children that stay must leave first, because Yoga refuses to insert a node that still
    // has a parent.
    removeChildren(tag);
    for (const [index, child] of tags.entries()) {
      const node = nodes.get(child);
      if (node) nodeOf(tag)?.insertChild(node, index);
    }
    // Stores the caller's array itself, so a later change must arrive as a new array for the
    // comparison above to notice it.
    childrenOf.set(tag, tags);
  }
  function removeChildren(tag: number) {
    for (const child of childrenOf.get(tag) ?? []) {
      const node = nodes.get(child);
      if (node) nodeOf(tag)?.removeChild(node);
    }
  }

  const boxes = new Map<number, Box>();
  /** The result of `layOut`, which empties and refills it. */
  const changedBoxes: [tag: number, ...Box][] = [];
  /** If a node has no new layout, neither has anything inside it. */
  function collectChangedBoxes(tag: number) {
    const node = nodeOf(tag);
    if (!node?.hasNewLayout()) return;
    // Yoga sets this flag but doesn't clear it, so without this call the next run would visit the
    // node again.
    node.markLayoutSeen();
    const { left, top, width, height } = node.getComputedLayout();
    const before = boxes.get(tag);
    // A recalculated node can end up with the same box, which isn't reported.
    if (!before || before[0] !== left || before[1] !== top || before[2] !== width || before[3] !== height) {
      boxes.set(tag, [left, top, width, height]);
      if (tag !== ROOT_TAG) changedBoxes.push([tag, left, top, width, height]);
    }
    // Goes on even if this box is the same, because one further inside may differ.
    for (const child of childrenOf.get(tag) ?? []) collectChangedBoxes(child);
  }

  return {
    boxes,
    /** Returns the boxes that have changed, each with its view's tag. */
    layOut({ rootTags, changed, removed }: Changes) {
      // Detaches the children of removed views first, so that those that live on can join another
      // parent below.
      for (const tag of removed) removeChildren(tag);
      // All nodes must exist before they are linked, because `setChildren` skips tags without a
      // node.
      for (const view of changed) update(view);
      for (const { tag, children } of changed) setChildren(tag, children);
      setChildren(ROOT_TAG, rootTags);
      // Freeing waits until the nodes are unlinked. A removed view whose parent remains must
      // therefore be absent from that parent's new list in `changed`, or from `rootTags`. Deleting
      // its box makes a view that reuses the tag count as new.
      for (const tag of removed) {
        nodes.get(tag)?.free();
        for (const map of [nodes, childrenOf, boxes]) map.delete(tag);
      }
      root.calculateLayout(width, height);
      // Each call returns this same array, so a caller must finish with one result before asking
      // for the next.
      changedBoxes.length = 0;
      collectChangedBoxes(ROOT_TAG);
      return changedBoxes;
    },
  };
}
