/*
 * Defines the single ChipButton stories as plain argument objects, which share the component,
 * argument types and decorator of the default export. AllChipButton.stories.tsx also reads this
 * module as a whole, so a new named export turns up there too, unless its name begins with an
 * underscore.
 */
import { filledIcon } from "../../design/icons/createIcon";
import { ChipButton } from "../../design/inputs/ChipButton";
import { common } from "../../design/tokens/common";
import { getStyledDecorator } from "../decorators";
import type { Story, StoryMeta } from "../story";

const booleans = [false, true];

export default {
  title: "Components/ChipButton/variants",
  component: ChipButton,
  argTypes: { onPress: { action: "pressed" }, active: { options: booleans }, isDropdown: { options: booleans } },
  decorators: [getStyledDecorator([common.padding, common.alignCenter])],
} satisfies StoryMeta<typeof ChipButton>;

/**
 * Created once for the module, so both stories with an icon use the same component.
 */
const FilterIcon = filledIcon(
  "M1 2.75H9V4.25H1zM13 2.75H15V4.25H13zM11 1.5a2 2 0 1 1 0 4a2 2 0 0 1 0-4zM1 7.75H3V9.25H1zM7 7.75H15V9.25H7zM5 6.5a2 2 0 1 1 0 4a2 2 0 0 1 0-4zM1 12.75H9V14.25H1zM13 12.75H15V14.25H13zM11 11.5a2 2 0 1 1 0 4a2 2 0 0 1 0-4z",
  [16, 17],
  "gray1",
);

/**
 * The combined screen orders these by export name, not by their order here. The comparison is
 * case-sensitive: `DropDownChipButtonWithIcon` comes before `DropdownChipButton`, because "D"
 * sorts before "d".
 */
export const PrimaryChipButton: Story<typeof ChipButton> = { args: { label: "Primary ChipButton" } };
export const ActiveChipButton: Story<typeof ChipButton> = { args: { label: "Active ChipButton", active: true } };
export const DropdownChipButton: Story<typeof ChipButton> = {
  args: { label: "Dropdown ChipButton", isDropdown: true },
};
export const ChipButtonWithIcon: Story<typeof ChipButton> = {
  args: { label: "ChipButton with icon", iconLeft: <FilterIcon /> },
};
export const DropDownChipButtonWithIcon: Story<typeof ChipButton> = {
  args: { label: "ChipButton with icon", iconLeft: <FilterIcon />, isDropdown: true },
};
