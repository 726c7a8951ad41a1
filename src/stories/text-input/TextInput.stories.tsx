/*
 * Shows the text field plain, with errors and with icons. The field is controlled, so a decorator
 * holds the typed text for each story and passes it down with the story's arguments.
 */
import { useState } from "react";
import { ChevronDownIcon } from "../../design/icons/chevronIcons";
import { SearchIcon } from "../../design/icons/inputIcons";
import { TextInput } from "../../design/inputs/TextInput";
import { common } from "../../design/tokens/common";
import { getStyledDecorator } from "../decorators";
import type { Decorator, Story, StoryMeta } from "../story";

/** In browsers the field reports clicks instead of presses. */
const ValueHolder: Decorator = (Input, { args }) => {
  const [value, setValue] = useState("");
  // The value and its setter come after the arguments, so that they win over any that a story
  // sets.
  return <Input {...args} onClick={args.onPress} value={value} onChangeText={setValue} />;
};

/**
 * The first decorator is the innermost, so ValueHolder's props pass through the padding on their
 * way to the field.
 */
export default {
  title: "Components/TextInput/variants",
  component: TextInput,
  argTypes: { onPress: { action: "pressed" } },
  decorators: [getStyledDecorator(common.padding), ValueHolder],
} satisfies StoryMeta<typeof TextInput>;

const label = "Text Label";

export const BasicTextInput: Story<typeof TextInput> = { args: { label } };
export const TextInputWithError: Story<typeof TextInput> = { args: { label, hasError: true } };
export const TextInputWithErrorText: Story<typeof TextInput> = {
  args: { label, hasError: true, errorText: "This is an error message" },
};
export const TextInputWithIcon: Story<typeof TextInput> = { args: { label, icon: <SearchIcon /> } };
/**
 * The icon places itself: the margin of -10 takes its right offset from 22 to 12.
 */
export const TextInputWithRightIcon: Story<typeof TextInput> = {
  args: {
    label,
    rightIcon: <ChevronDownIcon style={{ position: "absolute", top: 20, right: 22, marginRight: -10 }} />,
  },
};
