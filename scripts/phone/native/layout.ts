import { animatedStyles, onAnimationChange } from "./animations.ts";
import type { Box, LayoutView, Style, TextRun } from "./contract.ts";
import { FRAME_TIME, startTimer } from "./eventLoop.ts";
import { callHost, notifyHost } from "./host.ts";
import { hideKeyboardOfRemoved } from "./keyboard.ts";
import { insets, screen } from "./system.ts";
import { isHidden, isPressable, type Props, reactPropsOf, rootViews, sendEvent, type View } from "./views.ts";

// Keeps each view's position. The host, the Node process that runs Hermes, calculates the layout, so every change is sent
// to it.

// All these maps have the tags of views as keys.
const viewsByTag = new Map<number, View>();
const parentTags = new Map<number, number>();
const boxes = new Map<number, Box>();
/** The styles that animations have set. */
const stylesOfAnimations = new Map<number, Style>();
/** The index of the page that each pager shows. */
const shownPages = new Map<number, number>();

/** Views that haven't received their first events yet. */
const newViews: View[] = [];
/** Views to lay out again although React hasn't changed them. */
const outdatedTags = new Set<number>();

const layoutProps =
  /^(width|height|min|max|flex|align|justify|margin|padding|border.*Width|gap|rowGap|columnGap|top|left|right|bottom|start|end|inset|position|display|overflow|aspectRatio|boxSizing|edges|font|lineHeight|letterSpacing|numberOfLines|textTransform|transform$|opacity|initialPage)/;
const layoutPropCache = new Map<string, boolean>();
function isLayoutProp(name: string) {
  let isLayout = layoutPropCache.get(name);
  if (isLayout === undefined) {
    isLayout = layoutProps.test(name);
    layoutPropCache.set(name, isLayout);
  }
  return isLayout;
}

function styleOf(props: object) {
  const style: Style = {};
  for (const name of Object.keys(props)) {
    const value = isLayoutProp(name) ? Reflect.get(props, name) : undefined;
    if (value !== undefined && value !== null) style[name] = value;
  }
  return style;
}

/** Splits a text into runs with the styles of all texts around them, the innermost last. */
function runsOf(view: View, styles: Style[], tags: number[]): TextRun[] {
  if (view.name === "RCTRawText") return [{ text: view.nativeProps.text ?? "", styles, tags }];
  if (!/^RCT(Virtual)?Text$/.test(view.name)) return [{ inlineView: styleOf(view.nativeProps) }];
  return view.children.flatMap((child) => runsOf(child, [...styles, styleOf(view.nativeProps)], [...tags, view.tag]));
}

const isText = ({ name }: View) => name === "RCTText";
const childrenOf = (view: View) => (isText(view) ? [] : view.children.filter(({ name }) => name !== "RCTRawText"));

function collectRemoved(tag: number, removed: number[]) {
  const view = viewsByTag.get(tag);
  if (!view) return;
  for (const child of childrenOf(view)) {
    const hasMoved = parentTags.get(child.tag) !== tag;
    if (!hasMoved) collectRemoved(child.tag, removed);
  }
  for (const map of [viewsByTag, parentTags, boxes, stylesOfAnimations, shownPages]) map.delete(tag);
  removed.push(tag);
}

/** Collects the changed and the removed views in a subtree. */
function collectChanges(view: View, parent: number, changed: LayoutView[], removed: number[]) {
  const before = viewsByTag.get(view.tag);
  // React copies a view to change it or anything inside it.
  if (before === view) return;
  viewsByTag.set(view.tag, view);
  parentTags.set(view.tag, parent);
  outdatedTags.delete(view.tag);
  const children = childrenOf(view);
  const remaining = new Set(children.map(({ tag }) => tag));
  if (before) for (const { tag } of childrenOf(before)) if (!remaining.has(tag)) collectRemoved(tag, removed);
  if (!before) newViews.push(view);
  for (const child of children) collectChanges(child, view.tag, changed, removed);
  changed.push(toLayoutView(view));
}

/** Describes a view for the host. Properties that are undefined aren't sent. */
const toLayoutView = (view: View): LayoutView => ({
  tag: view.tag,
  name: view.name,
  style: { ...styleOf(view.nativeProps), ...stylesOfAnimations.get(view.tag) },
  children: childrenOf(view).map(({ tag }) => tag),
  runs: isText(view) ? runsOf(view, [], []) : undefined,
  isHidden: isHidden(view) || undefined,
  isPressable: isPressable(view) || undefined,
  isAnimated: stylesOfAnimations.has(view.tag) || undefined,
  pageIndex: shownPages.get(view.tag),
});

let previousRoots: View[] = [];

/** Lays out what has changed, and sends the layout events. */
export function layOut() {
  applyAnimatedStyles();
  const changed: LayoutView[] = [];
  const removed: number[] = [];
  const currentRoots = rootViews();
  const rootTags = new Set(currentRoots.map(({ tag }) => tag));
  for (const { tag } of previousRoots) if (!rootTags.has(tag)) collectRemoved(tag, removed);
  previousRoots = currentRoots;
  for (const view of currentRoots) collectChanges(view, 0, changed, removed);
  for (const tag of outdatedTags) {
    const view = viewsByTag.get(tag);
    if (view) changed.push(toLayoutView(view));
  }
  outdatedTags.clear();
  if (!changed.length && !removed.length) return;

  hideKeyboardOfRemoved(removed);
  const changedBoxes = callHost("layOut", { rootTags: [...rootTags], changed, removed });
  for (const [tag, ...box] of changedBoxes) boxes.set(tag, box);
  startTimer(() => {
    newViews.splice(0).forEach(sendFirstEvents);
    for (const [tag, x, y, width, height] of changedBoxes) {
      const view = viewsByTag.get(tag);
      if (view && reactPropsOf(view).onLayout) sendEvent(view, "topLayout", { layout: { x, y, width, height } });
    }
  });
}

/** Sends a new view its first events. A web view loads its page even before it is visible. */
function sendFirstEvents(view: View) {
  const props = reactPropsOf(view);
  if (props.onInsetsChange) sendEvent(view, "topInsetsChange", { insets, frame: { x: 0, y: 0, ...screen } });
  if (view.name === "RNCWebView") notifyHost("page", props.newSource?.uri ?? "", props.incognito === true);
}

/** Sends all props of each view to the host. */
export function readProps() {
  layOut();
  const propsByTag: [tag: number, props: Style][] = [];
  const add = (view: View) => {
    const { tag, name, nativeProps, children } = view;
    // React's own record also has the source of Expo's images, and gradients as they were written in CSS.
    const { source, style } = reactPropsOf(view);
    const { backgroundImage } = Object.assign({}, ...[style].flat(Number.POSITIVE_INFINITY));
    propsByTag.push([tag, { ...nativeProps, ...(/Image/.test(name) && { source }), backgroundImage }]);
    children.forEach(add);
  };
  rootViews().forEach(add);
  notifyHost("props", propsByTag);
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
  const before = stylesOfAnimations.get(tag);
  const after = { ...before, ...styleOf(style) };
  if (JSON.stringify(after) === JSON.stringify(before)) return;
  stylesOfAnimations.set(tag, after);
  outdatedTags.add(tag);
}

let animatedViews = new Set<number>();
/** Applies the styles of animations. Views whose animation has gone get React's styles again. */
function applyAnimatedStyles() {
  const styles = new Map(animatedStyles());
  for (const tag of animatedViews) if (!styles.has(tag) && stylesOfAnimations.delete(tag)) outdatedTags.add(tag);
  for (const [tag, style] of styles) setAnimatedStyle(tag, style);
  animatedViews = new Set(styles.keys());
}

/** Applies the styles that an animation sets directly. */
function animate({ tag }: View, style: object) {
  setAnimatedStyle(tag, style);
  scheduleLayout();
}
onAnimationChange(scheduleLayout);

export function turnPage(pager: View, page: number) {
  shownPages.set(pager.tag, page);
  outdatedTags.add(pager.tag);
  scheduleLayout();
}

function getPosition({ tag }: View) {
  layOut();
  const [x, y, width, height] = boxes.get(tag) ?? [0, 0, 0, 0];
  let [pageX, pageY] = [x, y];
  for (let parent = parentTags.get(tag); parent; parent = parentTags.get(parent)) {
    const [parentX = 0, parentY = 0] = boxes.get(parent) ?? [];
    pageX += parentX;
    pageY += parentY;
  }
  return { x, y, width, height, pageX, pageY };
}

export function getSize(view: View): [width: number, height: number] {
  const { width, height } = getPosition(view);
  return [width, height];
}

function getScreenBox(view: View) {
  const { pageX, pageY, width, height } = getPosition(view);
  return [pageX, pageY, width, height] as const;
}

type OnMeasured = (...box: number[]) => void;

export const measureMethods = {
  measure(view: View, onMeasured: OnMeasured) {
    const { x, y, width, height, pageX, pageY } = getPosition(view);
    onMeasured(x, y, width, height, pageX, pageY);
  },
  measureInWindow: (view: View, onMeasured: OnMeasured) => onMeasured(...getScreenBox(view)),
  measureLayout(view: View, other: View, _: unknown, onMeasured: OnMeasured) {
    const [x, y, width, height] = getScreenBox(view);
    const [left, top] = getScreenBox(other);
    onMeasured(x - left, y - top, width, height);
  },
  getBoundingClientRect: getScreenBox,
  compareDocumentPosition: () => 0,
  setNativeProps: (view: View, props: Props) => animate(view, props),
};
