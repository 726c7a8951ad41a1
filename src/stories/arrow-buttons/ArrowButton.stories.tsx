/*
 * Defines the arrow button's two directions as separate stories. AllArrowButtons imports this
 * module as a whole, so a change to its exports reaches that page too.
 */
import { ArrowButton } from "../../design/primitives/ArrowButton";
import { common } from "../../design/tokens/common";
import { getStyledDecorator } from "../decorators";
import type { Story, StoryMeta } from "../story";

export default {
  title: "Components/ArrowButton/variants",
  component: ArrowButton,
  argTypes: { onPress: { action: "pressed" } },
  decorators: [getStyledDecorator([common.flex, common.alignCenter])],
} satisfies StoryMeta<typeof ArrowButton>;

export const RightArrowButton: Story<typeof ArrowButton> = { args: { direction: "right" } };
export const LeftArrowButton: Story<typeof ArrowButton> = { args: { direction: "left" } };
