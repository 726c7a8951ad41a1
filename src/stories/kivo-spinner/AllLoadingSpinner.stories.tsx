/*
 * Gathers the spinner variants into one page by passing the whole variants module, with the
 * component, to `generateAllStories`, then lays the result out padded and centred.
 */
import { View } from "react-native";
import { LoadingSpinner } from "../../design/primitives/LoadingSpinner";
import { common } from "../../design/tokens/common";
import { generateAllStories } from "../generateAllStories";
import type { StoryMeta } from "../story";
import * as variants from "./LoadingSpinner.stories";

export default { title: "Components/LoadingSpinner" } satisfies StoryMeta;

const { storiesComponent } = generateAllStories(variants, LoadingSpinner);

export const AllLoadingSpinners = () => <View style={[common.padding, common.alignCenter]}>{storiesComponent}</View>;
