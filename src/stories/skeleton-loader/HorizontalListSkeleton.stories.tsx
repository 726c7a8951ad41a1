/*
 * Shows HorizontalListSkeleton with one set of sizes. The LoadingSkeleton stories have the same
 * title and load into the same map, so export names must differ between the two files.
 */
import { HorizontalListSkeleton } from "../../design/screen/LoadingSkeleton";
import { common } from "../../design/tokens/common";
import { getStyledDecorator } from "../decorators";
import type { Story, StoryMeta } from "../story";

export default {
  title: "Components/SkeletonLoader/LoadingSkeleton",
  component: HorizontalListSkeleton,
  decorators: [getStyledDecorator(common.paddingVertical)],
} satisfies StoryMeta<typeof HorizontalListSkeleton>;

export const BasicListSkeleton: Story<typeof HorizontalListSkeleton> = {
  args: { width: 100, height: 30, borderRadius: "r8", marginHorizontal: "s8" },
};
