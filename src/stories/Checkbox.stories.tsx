/*
 * Shows a checkbox that can be ticked, with its value held in a decorator's state.
 */
import { useState } from "react";
import { Checkbox } from "../design/inputs/Checkbox";
import { common } from "../design/tokens/common";
import { getStyledDecorator } from "./decorators";
import type { Decorator, Story, StoryMeta } from "./story";

/**
 * `value` comes after the spread, so this state wins over the `value: false` in the story's args.
 * Whatever the checkbox passes to `setValue` is ignored.
 */
const Holder: Decorator = (Story, { args }) => {
  const [value, setValue] = useState(false);
  return <Story {...args} value={value} setValue={() => setValue(!value)} />;
};

export default {
  title: "Components/Checkbox",
  component: Checkbox,
  decorators: [Holder, getStyledDecorator([common.flex, common.alignCenter, common.paddingVertical])],
} satisfies StoryMeta<typeof Checkbox>;

export const InteractiveCheckbox: Story<typeof Checkbox> = { args: { value: false, "aria-label": "Checkbox" } };
