import { View } from "react-native";
import { RadioItem } from "../../design/primitives/RadioItem";
import { common } from "../../design/tokens/common";
import { generateAllStories } from "../generateAllStories";
import type { StoryFile } from "../story";
import * as variants from "./RadioItem.stories";

export default { title: "Components/RadioItem" } satisfies StoryFile;

const { storiesComponent } = generateAllStories(variants, RadioItem);

export const AllRadioItems = () => <View style={[common.padding, common.alignCenter]}>{storiesComponent}</View>;
