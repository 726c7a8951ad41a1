/*
 * Draws the ChipButton variants together on one screen, by handing the whole variants module to
 * `generateAllStories`, which leaves out its default export and sorts the rest by name.
 */
import { View } from "react-native";
import { ChipButton } from "../../design/inputs/ChipButton";
import { common } from "../../design/tokens/common";
import { generateAllStories } from "../generateAllStories";
import type { StoryMeta } from "../story";
import * as variants from "./ChipButton.stories";

export default { title: "Components/ChipButton" } satisfies StoryMeta;

const { storiesComponent } = generateAllStories(variants, ChipButton);

/**
 * The variants' own decorators aren't applied here, so this View repeats their padding and
 * centring.
 */
export const AllChipButtons = () => <View style={[common.padding, common.alignCenter]}>{storiesComponent}</View>;
