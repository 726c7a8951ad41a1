/*
 * Shows ExpandableText twice on one screen, with a short and a long text under the same line
 * limit, so that the two results can be compared directly.
 */
import { ExpandableText } from "../../design/disclosure/ExpandableText";
import { common } from "../../design/tokens/common";
import { designSystem } from "../../design/tokens/designSystem";
import { getStyledDecorator } from "../decorators";
import type { StoryMeta } from "../story";
import { Title } from "../Title";

export default {
  title: "Components/ExpandableText",
  component: ExpandableText,
  decorators: [getStyledDecorator([common.flex, { backgroundColor: designSystem.colors.gray8 }])],
} satisfies StoryMeta<typeof ExpandableText>;

/**
 * Roughly 120 characters, against about 450 in the long text. Whether either one exceeds two lines
 * depends on the width of the screen, so check both on a narrow and a wide one after changing
 * them.
 */
const SHORT_TEXT =
  "Lorem ipsum dolor sit amet, consectetur adipiscing elit. Sed ac nisl nec nunc ultricies ultricies tempor incididunt aliqua";
const LONG_TEXT =
  "Lorem ipsum dolor sit amet, consectetur adipiscing elit, sed do eiusmod tempor incididunt ut labore et dolore magna aliqua. Ut enim ad minim veniam, quis nostrud exercitation ullamco laboris nisi ut aliquip ex ea commodo consequat. Duis aute irure dolor in reprehenderit in voluptate velit esse cillum dolore eu fugiat nulla pariatur. Excepteur sint occaecat cupidatat non proident, sunt in culpa qui officia deserunt mollit anim id est laborum.";

/**
 * Both use `linesToTruncate={2}`, so the length of the text is the only difference between them.
 * Keep the limits equal if one changes.
 */
export const ExpandableTextScreen = () => (
  <>
    <Title text="Short text" alignCenter />
    <ExpandableText text={SHORT_TEXT} linesToTruncate={2} />
    <Title text="Long text" alignCenter />
    <ExpandableText text={LONG_TEXT} linesToTruncate={2} />
  </>
);
