/*
 * Hands the neighbouring EventCard stories to generateAllStories and sets the result on one
 * padded, centred, dark background. Both files carry the same title, so ShownStory loads their
 * exports together.
 */
import { View } from "react-native";
import { common } from "../../../../design/tokens/common";
import { EventCard } from "../../../../sportsbook/events/EventCard";
import { generateAllStories } from "../../../generateAllStories";
import type { StoryMeta } from "../../../story";
import * as cards from "./SbkEventCard.stories";

export default { title: "SBK/league-hub-sbk/EventCard" } satisfies StoryMeta;

const { storiesComponent } = generateAllStories(cards, EventCard);

export const AllEventCards = () => (
  <View style={[common.padding, common.paddingVertical, common.alignCenter, common.backgroundColorDarkMask]}>
    {storiesComponent}
  </View>
);
