import { SCREEN_NAV_BAR_HEIGHT } from "../../screen/ScreenNavBar";

const TOOLBAR_HEIGHT = 30;
export const SMALL_WIDTH = 249;
export const MARGIN = 16;

type Point = { x: number; y: number };
/** Where the window's top left corner may be. */
type Limits = { left: number; right: number; top: number; bottom: number };

type Room = { width: number; height: number; insets: { top: number; bottom: number } };

/** Returns the window's size and limits in one of its forms, by the height of its page. */
export function formOf(isSmall: boolean, contentHeight: number, { width, height, insets }: Room) {
  const size = { width: isSmall ? SMALL_WIDTH : width - 2 * MARGIN, height: contentHeight + TOOLBAR_HEIGHT };
  const limits: Limits = {
    left: MARGIN,
    right: isSmall ? width - SMALL_WIDTH - MARGIN : MARGIN,
    top: insets.top + SCREEN_NAV_BAR_HEIGHT,
    bottom: height - size.height - (insets.bottom + SCREEN_NAV_BAR_HEIGHT + MARGIN),
  };
  return { size, limits };
}

const between = (value: number, low: number, high: number) => {
  "worklet";
  return Math.min(Math.max(value, low), high);
};

export const within = ({ left, right, top, bottom }: Limits, { x, y }: Point): Point => {
  "worklet";
  return { x: between(x, left, right), y: between(y, top, bottom) };
};

/** A thrown window travels as far as its velocity carries it in this many seconds. */
const TOSS = 0.2;

/** Returns the corner nearest to where a window thrown from `from` would land. */
export const cornerAfter = (limits: Limits, from: Point, velocity: Point): Point => {
  "worklet";
  const aim = within(limits, { x: from.x + TOSS * velocity.x, y: from.y + TOSS * velocity.y });
  const { left, right, top, bottom } = limits;
  const corners = [
    { x: left, y: top },
    { x: right, y: top },
    { x: left, y: bottom },
    { x: right, y: bottom },
  ];
  const distance = ({ x, y }: Point) => Math.hypot(x - aim.x, y - aim.y);
  return corners.reduce((nearest, corner) => (distance(corner) < distance(nearest) ? corner : nearest));
};
