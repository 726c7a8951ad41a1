/*
 * Puts the stories of TeamIcon.stories on one padded page, built once as the module loads; cell
 * style, header and wrapper are left to generateAllStories.
 */
import { View } from "react-native";
import { TeamIcon } from "../../design/primitives/TeamIcon";
import { common } from "../../design/tokens/common";
import { generateAllStories } from "../generateAllStories";
import type { StoryMeta } from "../story";
import * as variants from "./TeamIcon.stories";

export default { title: "Components/TeamIcon" } satisfies StoryMeta;

const { storiesComponent } = generateAllStories(variants, TeamIcon);

export const AllTeamIcons = () => <View style={[common.padding, common.alignCenter]}>{storiesComponent}</View>;
