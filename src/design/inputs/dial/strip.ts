import { ITEM_WIDTH } from "./place";
import type { StripProps } from "./types";

/** Stops almost at once, and then settles on the nearest item. */
export const stripProps = (_: StripProps) => ({ snapToInterval: ITEM_WIDTH, decelerationRate: 0.0001 });

export const itemStyle = {};
