import type { Box, LaidOut, Screen } from "../native/contract.ts";

type Drawn = {
  top: number[];
  views: Map<number, LaidOut>;
  boxes: Map<number, Box>;
  /** Where a browser would have placed the same. */
  inBrowser: Map<number, Box>;
  screen: Screen;
  /** Its height while it is up. */
  keyboard: number;
};

/** What of a view can be seen, and how far it can be scrolled. */
type Surroundings = { x: number; y: number; room: Edges; scrolls: { down: boolean; sideways: boolean } };
type Edges = { left: number; top: number; right: number; bottom: number };

/** In points. Less is a matter of rounding. */
const SLACK = 3;
/** What is larger is a background. */
const LARGEST_BUTTON = 200;

const nothing: Box = [0, 0, 0, 0];

function readMovement({ isMoved, style }: LaidOut): [x: number, y: number] {
  const steps = isMoved && Array.isArray(style.transform) ? style.transform : [];
  const along = (axis: string) => steps.reduce((sum, step) => sum + (Number(step?.[`translate${axis}`]) || 0), 0);
  return [along("X"), along("Y")];
}

/** Names what lies under the phone's bars, what is cut off, and what a browser would place elsewhere. */
export function findFaults({ top, views, boxes, inBrowser, screen, keyboard }: Drawn) {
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

  function findCovered(view: LaidOut, { left, top, right, bottom }: Edges) {
    const isForScreenReaders = bottom - top <= 1 || right - left <= 1;
    if (bottom - top > LARGEST_BUTTON || isForScreenReaders) return;
    const isField = /TextInput/.test(view.name);
    if (top < insets.top - SLACK) faults.add(`Under the status bar: ${nameOf(view)}`);
    if (bottom > height - insets.bottom + SLACK) faults.add(`Under the navigation bar: ${nameOf(view)}`);
    else if (isField && bottom > height - keyboard) faults.add(`Under the keyboard: ${nameOf(view)}`);
  }

  function findCut(view: LaidOut, { left, top, right, bottom }: Edges, { room, scrolls }: Surroundings) {
    if (right - left < 1) faults.add(`No room for ${nameOf(view)}`);
    const isCutSideways = !scrolls.sideways && (right > room.right + SLACK || left < room.left - SLACK);
    const isCutBelow = !scrolls.down && (bottom > room.bottom + SLACK || top < room.top - SLACK);
    const isSeen = right > room.left && left < room.right && bottom > room.top && top < room.bottom;
    if (isSeen && (isCutSideways || isCutBelow)) faults.add(`Cut off: ${nameOf(view)}`);
  }

  function findElsewhere(view: LaidOut, parent: number) {
    const isOther = (tag: number, side: number) =>
      Math.abs((boxes.get(tag)?.[side] ?? 0) - (inBrowser.get(tag)?.[side] ?? 0)) > 1;
    // What holds it is where it should be: so it's the first that differs.
    if (isOther(parent, 2) || isOther(parent, 3) || ![0, 1, 2, 3].some((side) => isOther(view.tag, side))) return;
    if ((boxes.get(view.tag)?.[2] ?? 0) <= 1) return; // only for screen readers
    const write = (box = nothing) => box.map(Math.round).join(" ");
    faults.add(
      `Elsewhere in a browser: ${nameOf(view)} at ${write(boxes.get(view.tag))}, there ${write(inBrowser.get(view.tag))}`,
    );
  }

  function look(tag: number, parent: number, around: Surroundings) {
    const view = views.get(tag);
    if (!view || view.isHidden || Number(view.style.opacity ?? 1) === 0) return;
    const [x, y, boxWidth, boxHeight] = boxes.get(tag) ?? nothing;
    const [movedX, movedY] = readMovement(view);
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

    findElsewhere(view, parent);
    const isText = view.runs && textOf(view).trim();
    if (isText) findCut(view, edges, around);
    if ((isText || view.isPressable || /TextInput/.test(view.name)) && !scrolls.down) findCovered(view, seen);

    const isClipped = view.style.overflow === "hidden" || view.style.overflow === "scroll";
    const isSideways = /Horizontal/.test(view.name) || view.style.flexDirection === "row";
    const inside: Surroundings = {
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
    for (const [index, child] of view.children.entries()) if (!isPager || index === page) look(child, tag, inside);
  }

  const room = { left: 0, top: 0, right: width, bottom: height };
  for (const tag of top) look(tag, 0, { x: 0, y: 0, room, scrolls: { down: false, sideways: false } });
  return [...faults];
}
