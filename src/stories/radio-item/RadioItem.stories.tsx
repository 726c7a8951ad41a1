import { RadioItem } from "../../design/primitives/RadioItem";
import { common } from "../../design/tokens/common";
import { designSystem } from "../../design/tokens/designSystem";
import { getStyledDecorator } from "../decorators";
import type { Story, StoryMeta } from "../story";

export default {
  title: "Components/RadioItem/variants",
  component: RadioItem,
  argTypes: { selected: { options: [false, true] } },
  decorators: [getStyledDecorator(common.padding)],
} satisfies StoryMeta<typeof RadioItem>;

export const UnselectedRadioItem: Story<typeof RadioItem> = {};
export const SelectedRadioItem: Story<typeof RadioItem> = { args: { selected: true } };
export const SelectedRadioItemWithColor: Story<typeof RadioItem> = {
  args: { selected: true, color: designSystem.colors.purple },
};
