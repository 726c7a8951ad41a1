import type { Box, LaidOut, Screen } from "../native/contract.ts";

type Options = {
  top: number[];
  views: Map<number, LaidOut>;
  boxes: Map<number, Box>;
  /** The same views' boxes in a browser. */
  inBrowser: Map<number, Box>;
  screen: Screen;
  /** The keyboard's height, or 0 while it is hidden. */
  keyboard: number;
};

/** A parent's position and visible area on the screen, and whether it can be scrolled. */
type Parent = { x: number; y: number; room: Edges; scrolls: { down: boolean; sideways: boolean } };
type Edges = { left: number; top: number; right: number; bottom: number };

/** Differences up to this size come from rounding. In points. */
const TOLERANCE = 3;
/** Buttons above this height count as backgrounds. In points. */
const LARGEST_BUTTON = 200;

const emptyBox: Box = [0, 0, 0, 0];

function readTranslation({ isMoved, style }: LaidOut): [x: number, y: number] {
  const steps = isMoved && Array.isArray(style.transform) ? style.transform : [];
  const along = (axis: string) => steps.reduce((sum, step) => sum + (Number(step?.[`translate${axis}`]) || 0), 0);
  return [along("X"), along("Y")];
}

/** Returns a line for each view that is under the phone's bars, cut off, or in another place than in a browser. */
export function findFaults({ top, views, boxes, inBrowser, screen, keyboard }: Options) {
  const faults = new Set<string>();
  const { width, height, insets } = screen;

  function textOf(view: LaidOut): string {
    const own = view.runs?.map((run) => ("text" in run ? run.text : "")).join("");
    return (
      own ??
      view.children
        .flatMap((tag) => textOf(views.get(tag) ?? view))
        .filter(Boolean)
        .join(" · ")
    );
  }
  const nameOf = (view: LaidOut) => `${view.isPressable ? "button" : view.name} "${textOf(view).slice(0, 50)}"`;

  function checkCovered(view: LaidOut, { left, top, right, bottom }: Edges) {
    const isForScreenReaders = bottom - top <= 1 || right - left <= 1;
    if (bottom - top > LARGEST_BUTTON || isForScreenReaders) return;
    const isField = /TextInput/.test(view.name);
    if (top < insets.top - TOLERANCE) faults.add(`Under the status bar: ${nameOf(view)}`);
    if (bottom > height - insets.bottom + TOLERANCE) faults.add(`Under the navigation bar: ${nameOf(view)}`);
    else if (isField && bottom > height - keyboard) faults.add(`Under the keyboard: ${nameOf(view)}`);
  }

  function checkCutOff(view: LaidOut, { left, top, right, bottom }: Edges, { room, scrolls }: Parent) {
    if (right - left < 1) faults.add(`No room for ${nameOf(view)}`);
    const isCutSideways = !scrolls.sideways && (right > room.right + TOLERANCE || left < room.left - TOLERANCE);
    const isCutBelow = !scrolls.down && (bottom > room.bottom + TOLERANCE || top < room.top - TOLERANCE);
    const isSeen = right > room.left && left < room.right && bottom > room.top && top < room.bottom;
    if (isSeen && (isCutSideways || isCutBelow)) faults.add(`Cut off: ${nameOf(view)}`);
  }

  function compareToBrowser(view: LaidOut, parent: number) {
    const differs = (tag: number, side: number) =>
      Math.abs((boxes.get(tag)?.[side] ?? 0) - (inBrowser.get(tag)?.[side] ?? 0)) > 1;
    // Report only the outermost view that differs, not all that it contains.
    if (differs(parent, 2) || differs(parent, 3) || ![0, 1, 2, 3].some((side) => differs(view.tag, side))) return;
    if ((boxes.get(view.tag)?.[2] ?? 0) <= 1) return; // only for screen readers
    const write = (box = emptyBox) => box.map(Math.round).join(" ");
    faults.add(
      `Different in a browser: ${nameOf(view)} at ${write(boxes.get(view.tag))}, there ${write(inBrowser.get(view.tag))}`,
    );
  }

  function check(tag: number, parent: number, around: Parent) {
    const view = views.get(tag);
    if (!view || view.isHidden || Number(view.style.opacity ?? 1) === 0) return;
    const [x, y, boxWidth, boxHeight] = boxes.get(tag) ?? emptyBox;
    const [movedX, movedY] = readTranslation(view);
    const left = around.x + x + movedX;
    const top = around.y + y + movedY;
    const edges = { left, top, right: left + boxWidth, bottom: top + boxHeight };
    const { room, scrolls } = around;
    const seen = {
      left: Math.max(left, room.left),
      top: Math.max(top, room.top),
      right: Math.min(edges.right, room.right),
      bottom: Math.min(edges.bottom, room.bottom),
    };

    compareToBrowser(view, parent);
    const isText = view.runs && textOf(view).trim();
    if (isText) checkCutOff(view, edges, around);
    if ((isText || view.isPressable || /TextInput/.test(view.name)) && !scrolls.down) checkCovered(view, seen);

    const isClipped = view.style.overflow === "hidden" || view.style.overflow === "scroll";
    const isSideways = /Horizontal/.test(view.name) || view.style.flexDirection === "row";
    const inside: Parent = {
      x: left,
      y: top,
      room: isClipped ? seen : room,
      scrolls: {
        down: scrolls.down || (view.style.overflow === "scroll" && !isSideways),
        sideways: scrolls.sideways || (view.style.overflow === "scroll" && isSideways),
      },
    };
    const isPager = /ViewPager/.test(view.name);
    const page = view.page ?? Number(view.style.initialPage ?? 0);
    for (const [index, child] of view.children.entries()) if (!isPager || index === page) check(child, tag, inside);
  }

  const room = { left: 0, top: 0, right: width, bottom: height };
  for (const tag of top) check(tag, 0, { x: 0, y: 0, room, scrolls: { down: false, sideways: false } });
  return [...faults];
}
