import { animatedStyles, onMoved } from "./animations.ts";
import type { Box, LaidOut, Run, Style } from "./contract.ts";
import { noteGone } from "./keyboard.ts";
import { ask, tell } from "./outside.ts";
import { insets, screen } from "./system.ts";
import { startTimer } from "./turns.ts";
import { isHidden, isPressable, type Props, propsOf, rootViews, touch, type View } from "./views.ts";

// Where each view is. The layout itself is worked out outside, which hears of every change.

const FRAME = 16;

const known = new Map<number, View>();
const parents = new Map<number, number>();
const boxes = new Map<number, Box>();
/** What animations have changed, by the view's tag. */
const animated = new Map<number, Style>();
const arrived: View[] = [];
const changed = new Set<number>();
/** The page that a pager shows, by its tag. */
const pages = new Map<number, number>();

const forLayout =
  /^(width|height|min|max|flex|align|justify|margin|padding|border.*Width|gap|rowGap|columnGap|top|left|right|bottom|start|end|inset|position|display|overflow|aspectRatio|boxSizing|edges|font|lineHeight|letterSpacing|numberOfLines|textTransform|transform$|opacity|initialPage)/;
const isForLayout = new Map<string, boolean>();

function styleOf(props: object) {
  const style: Style = {};
  for (const key of Object.keys(props)) {
    if (!isForLayout.has(key)) isForLayout.set(key, forLayout.test(key));
    const value = isForLayout.get(key) ? Reflect.get(props, key) : undefined;
    if (value !== undefined && value !== null) style[key] = value;
  }
  return style;
}

/** The pieces of a text with the styles that hold for them, the innermost last. */
function runsOf(view: View, styles: Style[], tags: number[]): Run[] {
  if (view.name === "RCTRawText") return [{ text: view.props.text ?? "", styles, tags }];
  if (!/^RCT(Virtual)?Text$/.test(view.name)) return [{ box: styleOf(view.props) }];
  return view.children.flatMap((child) => runsOf(child, [...styles, styleOf(view.props)], [...tags, view.tag]));
}

const isText = ({ name }: View) => name === "RCTText";
const laidOutIn = (view: View) => (isText(view) ? [] : view.children.filter(({ name }) => name !== "RCTRawText"));

function forget(tag: number, gone: number[]) {
  const view = known.get(tag);
  if (!view) return;
  for (const child of laidOutIn(view)) if (parents.get(child.tag) === tag) forget(child.tag, gone);
  for (const map of [known, parents, boxes, animated, pages]) map.delete(tag);
  gone.push(tag);
}

/** Collects what is new in a view and all that it holds. */
function collect(view: View, parent: number, news: LaidOut[], gone: number[]) {
  const before = known.get(view.tag);
  if (before === view) return;
  known.set(view.tag, view);
  parents.set(view.tag, parent);
  changed.delete(view.tag);
  const children = laidOutIn(view);
  const kept = new Set(children.map(({ tag }) => tag));
  if (before) for (const { tag } of laidOutIn(before)) if (!kept.has(tag)) forget(tag, gone);
  if (!before) arrived.push(view);
  for (const child of children) collect(child, view.tag, news, gone);
  news.push(describe(view));
}

const describe = (view: View): LaidOut => ({
  tag: view.tag,
  name: view.name,
  style: { ...styleOf(view.props), ...animated.get(view.tag) },
  children: laidOutIn(view).map(({ tag }) => tag),
  runs: isText(view) ? runsOf(view, [], []) : undefined,
  isHidden: isHidden(view) || undefined,
  isPressable: isPressable(view) || undefined,
  isMoved: animated.has(view.tag) || undefined,
  page: pages.get(view.tag),
});

let drawn: View[] = [];

/** Lays out what has changed, and tells views of their new places. */
export function layOut() {
  takeAnimatedStyles();
  const news: LaidOut[] = [];
  const gone: number[] = [];
  const top = rootViews();
  const kept = new Set(top.map(({ tag }) => tag));
  for (const { tag } of drawn) if (!kept.has(tag)) forget(tag, gone);
  drawn = top;
  for (const view of top) collect(view, 0, news, gone);
  for (const tag of changed) {
    const view = known.get(tag);
    if (view) news.push(describe(view));
  }
  changed.clear();
  if (!news.length && !gone.length) return;

  noteGone(gone);
  const moved = ask("layOut", { top: [...kept], news, gone });
  for (const [tag, ...box] of moved) boxes.set(tag, box);
  startTimer(() => {
    arrived.splice(0).forEach(welcome);
    for (const [tag, x, y, width, height] of moved) {
      const view = known.get(tag);
      if (view && propsOf(view).onLayout) touch(view, "topLayout", { layout: { x, y, width, height } });
    }
  });
}

/** Also what can't be seen yet loads its page. */
function welcome(view: View) {
  const props = propsOf(view);
  if (props.onInsetsChange) touch(view, "topInsetsChange", { insets, frame: { x: 0, y: 0, ...screen } });
  if (view.name === "RNCWebView") tell("page", props.newSource?.uri ?? "", props.incognito === true);
}

/** Tells what each view was given. Expo's pictures get their source by another way. */
export function look() {
  layOut();
  const looks: [number, Style][] = [];
  const add = (view: View) => {
    const { tag, name, props, children } = view;
    looks.push([tag, { ...props, ...(/Image/.test(name) && { source: Reflect.get(propsOf(view), "source") }) }]);
    children.forEach(add);
  };
  rootViews().forEach(add);
  tell("looks", looks);
}

let isWaiting = false;
export function layOutSoon() {
  if (isWaiting) return;
  isWaiting = true;
  startTimer(() => {
    isWaiting = false;
    layOut();
  }, FRAME);
}

function noteStyle(tag: number, style: object) {
  const before = animated.get(tag);
  const after = { ...before, ...styleOf(style) };
  if (JSON.stringify(after) === JSON.stringify(before)) return;
  animated.set(tag, after);
  changed.add(tag);
}

let animatedViews = new Set<number>();
/** A view that no animation holds any more is again as React has it. */
function takeAnimatedStyles() {
  const styles = new Map(animatedStyles());
  for (const tag of animatedViews) if (!styles.has(tag) && animated.delete(tag)) changed.add(tag);
  for (const [tag, style] of styles) noteStyle(tag, style);
  animatedViews = new Set(styles.keys());
}

/** An animation moves a view. */
export function animate({ tag }: View, style: object) {
  noteStyle(tag, style);
  layOutSoon();
}
onMoved(layOutSoon);

export function turnPage(pager: View, page: number) {
  pages.set(pager.tag, page);
  changed.add(pager.tag);
  layOutSoon();
}

function placeOf({ tag }: View) {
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
  const { width, height } = placeOf(view);
  return [width, height];
}

function boxOf(view: View) {
  const { pageX, pageY, width, height } = placeOf(view);
  return [pageX, pageY, width, height] as const;
}

type Hear = (...box: number[]) => void;

export const measuring = {
  measure(view: View, hear: Hear) {
    const { x, y, width, height, pageX, pageY } = placeOf(view);
    hear(x, y, width, height, pageX, pageY);
  },
  measureInWindow: (view: View, hear: Hear) => hear(...boxOf(view)),
  measureLayout(view: View, other: View, _: unknown, hear: Hear) {
    const [x, y, width, height] = boxOf(view);
    const [left, top] = boxOf(other);
    hear(x - left, y - top, width, height);
  },
  getBoundingClientRect: boxOf,
  compareDocumentPosition: () => 0,
  setNativeProps: (view: View, props: Props) => animate(view, props),
};
