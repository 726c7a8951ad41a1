import { animatedStyles, onMoved } from "./animations.ts";
import type { Box, LaidOut, Run, Style } from "./contract.ts";
import { startTimer } from "./eventLoop.ts";
import { callHost, notifyHost } from "./host.ts";
import { hideForRemoved } from "./keyboard.ts";
import { insets, screen } from "./system.ts";
import { isHidden, isPressable, type Props, propsOf, rootViews, sendEvent, type View } from "./views.ts";

// Keeps each view's position. The host calculates the layout, so every change is sent to it.

const FRAME_TIME = 16;

const known = new Map<number, View>();
const parents = new Map<number, number>();
const boxes = new Map<number, Box>();
/** The styles that animations have set, by the view's tag. */
const animated = new Map<number, Style>();
const added: View[] = [];
const outdated = new Set<number>();
/** The index of the page that each pager shows, by the pager's tag. */
const pages = new Map<number, number>();

const layoutProps =
  /^(width|height|min|max|flex|align|justify|margin|padding|border.*Width|gap|rowGap|columnGap|top|left|right|bottom|start|end|inset|position|display|overflow|aspectRatio|boxSizing|edges|font|lineHeight|letterSpacing|numberOfLines|textTransform|transform$|opacity|initialPage)/;
const isLayoutProp = new Map<string, boolean>();

function styleOf(props: object) {
  const style: Style = {};
  for (const key of Object.keys(props)) {
    if (!isLayoutProp.has(key)) isLayoutProp.set(key, layoutProps.test(key));
    const value = isLayoutProp.get(key) ? Reflect.get(props, key) : undefined;
    if (value !== undefined && value !== null) style[key] = value;
  }
  return style;
}

/** Splits a text into runs with the styles of all texts around them, the innermost last. */
function runsOf(view: View, styles: Style[], tags: number[]): Run[] {
  if (view.name === "RCTRawText") return [{ text: view.props.text ?? "", styles, tags }];
  if (!/^RCT(Virtual)?Text$/.test(view.name)) return [{ box: styleOf(view.props) }];
  return view.children.flatMap((child) => runsOf(child, [...styles, styleOf(view.props)], [...tags, view.tag]));
}

const isText = ({ name }: View) => name === "RCTText";
const childrenOf = (view: View) => (isText(view) ? [] : view.children.filter(({ name }) => name !== "RCTRawText"));

function remove(tag: number, removed: number[]) {
  const view = known.get(tag);
  if (!view) return;
  for (const child of childrenOf(view)) if (parents.get(child.tag) === tag) remove(child.tag, removed);
  for (const map of [known, parents, boxes, animated, pages]) map.delete(tag);
  removed.push(tag);
}

/** Collects the new and the removed views in a subtree. */
function collect(view: View, parent: number, changed: LaidOut[], removed: number[]) {
  const before = known.get(view.tag);
  if (before === view) return;
  known.set(view.tag, view);
  parents.set(view.tag, parent);
  outdated.delete(view.tag);
  const children = childrenOf(view);
  const remaining = new Set(children.map(({ tag }) => tag));
  if (before) for (const { tag } of childrenOf(before)) if (!remaining.has(tag)) remove(tag, removed);
  if (!before) added.push(view);
  for (const child of children) collect(child, view.tag, changed, removed);
  changed.push(describe(view));
}

const describe = (view: View): LaidOut => ({
  tag: view.tag,
  name: view.name,
  style: { ...styleOf(view.props), ...animated.get(view.tag) },
  children: childrenOf(view).map(({ tag }) => tag),
  runs: isText(view) ? runsOf(view, [], []) : undefined,
  isHidden: isHidden(view) || undefined,
  isPressable: isPressable(view) || undefined,
  isMoved: animated.has(view.tag) || undefined,
  page: pages.get(view.tag),
});

let drawn: View[] = [];

/** Lays out what has changed, and sends the layout events. */
export function layOut() {
  applyAnimatedStyles();
  const changed: LaidOut[] = [];
  const removed: number[] = [];
  const top = rootViews();
  const remaining = new Set(top.map(({ tag }) => tag));
  for (const { tag } of drawn) if (!remaining.has(tag)) remove(tag, removed);
  drawn = top;
  for (const view of top) collect(view, 0, changed, removed);
  for (const tag of outdated) {
    const view = known.get(tag);
    if (view) changed.push(describe(view));
  }
  outdated.clear();
  if (!changed.length && !removed.length) return;

  hideForRemoved(removed);
  const moved = callHost("layOut", { top: [...remaining], changed, removed });
  for (const [tag, ...box] of moved) boxes.set(tag, box);
  startTimer(() => {
    added.splice(0).forEach(initialize);
    for (const [tag, x, y, width, height] of moved) {
      const view = known.get(tag);
      if (view && propsOf(view).onLayout) sendEvent(view, "topLayout", { layout: { x, y, width, height } });
    }
  });
}

/** Sends a new view its first events. A web view loads its page even before it is visible. */
function initialize(view: View) {
  const props = propsOf(view);
  if (props.onInsetsChange) sendEvent(view, "topInsetsChange", { insets, frame: { x: 0, y: 0, ...screen } });
  if (view.name === "RNCWebView") notifyHost("page", props.newSource?.uri ?? "", props.incognito === true);
}

/** Sends all props of each view to the host. Those of Expo's images lack the source, which React's own record has. */
export function readStyles() {
  layOut();
  const styles: [number, Style][] = [];
  const add = (view: View) => {
    const { tag, name, props, children } = view;
    styles.push([tag, { ...props, ...(/Image/.test(name) && { source: Reflect.get(propsOf(view), "source") }) }]);
    children.forEach(add);
  };
  rootViews().forEach(add);
  notifyHost("styles", styles);
}

let isScheduled = false;
export function scheduleLayout() {
  if (isScheduled) return;
  isScheduled = true;
  startTimer(() => {
    isScheduled = false;
    layOut();
  }, FRAME_TIME);
}

function setAnimatedStyle(tag: number, style: object) {
  const before = animated.get(tag);
  const after = { ...before, ...styleOf(style) };
  if (JSON.stringify(after) === JSON.stringify(before)) return;
  animated.set(tag, after);
  outdated.add(tag);
}

let animatedViews = new Set<number>();
/** Applies the styles of animations. Views whose animation has gone get React's styles again. */
function applyAnimatedStyles() {
  const styles = new Map(animatedStyles());
  for (const tag of animatedViews) if (!styles.has(tag) && animated.delete(tag)) outdated.add(tag);
  for (const [tag, style] of styles) setAnimatedStyle(tag, style);
  animatedViews = new Set(styles.keys());
}

/** Applies the styles that an animation sets directly. */
function animate({ tag }: View, style: object) {
  setAnimatedStyle(tag, style);
  scheduleLayout();
}
onMoved(scheduleLayout);

export function turnPage(pager: View, page: number) {
  pages.set(pager.tag, page);
  outdated.add(pager.tag);
  scheduleLayout();
}

function positionOf({ tag }: View) {
  layOut();
  const [x, y, width, height] = boxes.get(tag) ?? [0, 0, 0, 0];
  let [pageX, pageY] = [x, y];
  for (let up = parents.get(tag); up; up = parents.get(up)) {
    const [left = 0, top = 0] = boxes.get(up) ?? [];
    pageX += left;
    pageY += top;
  }
  return { x, y, width, height, pageX, pageY };
}

export function sizeOf(view: View): [width: number, height: number] {
  const { width, height } = positionOf(view);
  return [width, height];
}

function boxOf(view: View) {
  const { pageX, pageY, width, height } = positionOf(view);
  return [pageX, pageY, width, height] as const;
}

type OnMeasured = (...box: number[]) => void;

export const measuring = {
  measure(view: View, onMeasured: OnMeasured) {
    const { x, y, width, height, pageX, pageY } = positionOf(view);
    onMeasured(x, y, width, height, pageX, pageY);
  },
  measureInWindow: (view: View, onMeasured: OnMeasured) => onMeasured(...boxOf(view)),
  measureLayout(view: View, other: View, _: unknown, onMeasured: OnMeasured) {
    const [x, y, width, height] = boxOf(view);
    const [left, top] = boxOf(other);
    onMeasured(x - left, y - top, width, height);
  },
  getBoundingClientRect: boxOf,
  compareDocumentPosition: () => 0,
  setNativeProps: (view: View, props: Props) => animate(view, props),
};
