/*
 * Declares two spinner stories under a shared title and padding: one passes no args, so the
 * component's own defaults decide its look, and one overrides colour, size and logo.
 */
import { LoadingSpinner } from "../../design/primitives/LoadingSpinner";
import { common } from "../../design/tokens/common";
import { getStyledDecorator } from "../decorators";
import type { Story, StoryMeta } from "../story";

export default {
  title: "Components/LoadingSpinner/variants",
  component: LoadingSpinner,
  argTypes: { displayLogo: { options: [true, false] } },
  decorators: [getStyledDecorator(common.padding)],
} satisfies StoryMeta<typeof LoadingSpinner>;

export const BasicLoadingSpinner: Story<typeof LoadingSpinner> = {};
export const CustomLoadingSpinner: Story<typeof LoadingSpinner> = {
  args: { color: "green", size: 300, displayLogo: false },
};
