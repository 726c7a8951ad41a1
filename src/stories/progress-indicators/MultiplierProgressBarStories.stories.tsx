/*
 * Declares stories of the multiplier progress bar that share one state, five picks out of eight,
 * and vary the background colour and the custom-pick props. Args that a story leaves out fall to
 * the component's defaults.
 */
import { common } from "../../design/tokens/common";
import { MultiplierProgressBar } from "../../picks/pickBar/MultiplierProgressBar";
import { getStyledDecorator } from "../decorators";
import type { Story, StoryMeta } from "../story";

export default {
  title: "Components/ProgressIndicators/MultiplierProgressBar",
  component: MultiplierProgressBar,
  argTypes: { multiplierBackgroundColor: { options: ["gray1", "boosted", "brandPrimary", "green"] } },
  decorators: [getStyledDecorator(common.padding)],
} satisfies StoryMeta<typeof MultiplierProgressBar>;

/**
 * Shared by all the stories below, so changing it moves every bar at once.
 */
const fivePicks = { progress: 5, maxNumberOfPicks: 8, hasCustomPicks: false };

export const MultiplierProgressBarBasic: Story<typeof MultiplierProgressBar> = { args: fivePicks };
/**
 * `hasCustomPicks` must come after the spread to replace the shared false. The icon has a separate
 * flag, so both are set here.
 */
export const MultiplierProgressBarCustomPicks: Story<typeof MultiplierProgressBar> = {
  args: { ...fivePicks, multiplierBackgroundColor: "boosted", hasCustomPicks: true, showCustomPicksIcon: true },
};
export const MultiplierProgressBarPurple: Story<typeof MultiplierProgressBar> = {
  args: { ...fivePicks, multiplierBackgroundColor: "brandPrimary" },
};
export const MultiplierProgressBarGreen: Story<typeof MultiplierProgressBar> = {
  args: { ...fivePicks, multiplierBackgroundColor: "green" },
};
export const MultiplierProgressBarWithLabels: Story<typeof MultiplierProgressBar> = { args: fivePicks };
