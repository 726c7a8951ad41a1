/*
 * Shows Dial with four generated values, and with ten values of which one is selected from the
 * start.
 */
import { Dial } from "../../design/inputs/Dial";
import { common } from "../../design/tokens/common";
import { getStyledDecorator } from "../decorators";
import type { Story, StoryMeta } from "../story";

export default {
  title: "Components/Dial",
  component: Dial,
  argTypes: { onChangeLine: { action: "onChangeLine" } },
  decorators: [getStyledDecorator(common.paddingVertical)],
} satisfies StoryMeta<typeof Dial>;

/**
 * Titles count from zero: `generateValues(4)` gives "0", "1", "2" and "3". A count of 0 gives an
 * empty list.
 */
const generateValues = (count: number) => Array.from({ length: count }, (_, index) => ({ title: String(index) }));

export const BasicDial: Story<typeof Dial> = { args: { values: generateValues(4), "aria-label": "Dial" } };
export const DialWithInitialSelectedItem: Story<typeof Dial> = {
  args: { values: generateValues(10), selectedTab: 5, "aria-label": "Dial" },
};
