/*
 * Shows a donut chart with three coloured segments and a gap between them, all given as plain
 * args.
 */
import { DonutChart } from "../design/primitives/DonutChart";
import { common } from "../design/tokens/common";
import { designSystem } from "../design/tokens/designSystem";
import { getStyledDecorator } from "./decorators";
import type { Story, StoryMeta } from "./story";

const { green, bonusBlue, purple } = designSystem.colors;

export default {
  title: "Components/DonutChart",
  component: DonutChart,
  decorators: [getStyledDecorator(common.padding)],
} satisfies StoryMeta<typeof DonutChart>;

/**
 * The values add up to 23 + 90 + 78 = 191, so they aren't percentages of 100.
 */
export const PrimaryDonutChart: Story<typeof DonutChart> = {
  args: {
    gap: 4,
    data: [
      { value: 23, color: green },
      { value: 90, color: bonusBlue },
      { value: 78, color: purple },
    ],
  },
};
