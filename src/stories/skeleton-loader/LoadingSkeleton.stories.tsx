/*
 * Shows LoadingSkeleton in two sizes, a large box and a low bar like a line of text. The decorator
 * centres them, since their fixed widths needn't fill the screen.
 */
import { LoadingSkeleton } from "../../design/screen/LoadingSkeleton";
import { common } from "../../design/tokens/common";
import { getStyledDecorator } from "../decorators";
import type { Story, StoryMeta } from "../story";

export default {
  title: "Components/SkeletonLoader/LoadingSkeleton",
  component: LoadingSkeleton,
  decorators: [getStyledDecorator([common.padding, common.alignCenter])],
} satisfies StoryMeta<typeof LoadingSkeleton>;

export const BasicBoxSkeleton: Story<typeof LoadingSkeleton> = {
  args: { width: 300, height: 100, borderRadius: "r8" },
};
export const LoadingTitleSkeleton: Story<typeof LoadingSkeleton> = {
  args: { width: 80, height: 12, borderRadius: "r4" },
};
