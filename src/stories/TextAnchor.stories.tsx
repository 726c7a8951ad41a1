/*
 * Shows a text link with a fixed caption and no press handler, inside the common padding used by
 * other stories.
 */
import { TextAnchor } from "../design/primitives/Text";
import { common } from "../design/tokens/common";
import { getStyledDecorator } from "./decorators";
import type { Story, StoryMeta } from "./story";

export default {
  title: "Components/TextAnchor",
  component: TextAnchor,
  decorators: [getStyledDecorator(common.padding)],
} satisfies StoryMeta<typeof TextAnchor>;

export const PrimaryTextAnchor: Story<typeof TextAnchor> = { args: { children: "Some web link" } };
