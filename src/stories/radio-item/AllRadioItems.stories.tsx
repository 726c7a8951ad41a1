/*
 * Brings the radio item variants together on one padded, centred page, generated from the variants
 * module as a whole, so that their args need not be repeated here.
 */
import { View } from "react-native";
import { RadioItem } from "../../design/primitives/RadioItem";
import { common } from "../../design/tokens/common";
import { generateAllStories } from "../generateAllStories";
import type { StoryMeta } from "../story";
import * as variants from "./RadioItem.stories";

export default { title: "Components/RadioItem" } satisfies StoryMeta;

const { storiesComponent } = generateAllStories(variants, RadioItem);

export const AllRadioItems = () => <View style={[common.padding, common.alignCenter]}>{storiesComponent}</View>;
