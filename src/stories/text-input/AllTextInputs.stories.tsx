/*
 * Puts the stories of TextInput.stories on one scrolling page, below a note that sends the reader
 * to the single stories for typing.
 */
import { ScrollView } from "react-native";
import { TextInput } from "../../design/inputs/TextInput";
import { Text } from "../../design/primitives/Text";
import { common } from "../../design/tokens/common";
import { generateAllStories } from "../generateAllStories";
import type { StoryMeta } from "../story";
import * as variants from "./TextInput.stories";

export default { title: "Components/TextInput" } satisfies StoryMeta;

const { storiesComponent } = generateAllStories(variants, TextInput);

/**
 * The note is a string in braces because JSX would show a \n in plain text as typed, not as a line
 * break.
 */
export const AllTextInputs = () => (
  <ScrollView contentContainerStyle={common.padding}>
    <Text>
      {
        "Variants for TextInput component.\nHere, the inputs are not interactive, please check each story if you want to be able to write inside each input"
      }
    </Text>
    {storiesComponent}
  </ScrollView>
);
