/*
 * Hands the EventInfo stories to generateAllStories, with a margin and a grey background as its
 * third argument, and exports the result as one story.
 */
import { common } from "../../../../design/tokens/common";
import { designSystem } from "../../../../design/tokens/designSystem";
import { EventInfo } from "../../../../sportsbook/events/EventInfo";
import { getStyledDecorator, NavigationDecorator } from "../../../decorators";
import { generateAllStories } from "../../../generateAllStories";
import type { StoryMeta } from "../../../story";
import * as rows from "./EventInfo.stories";

/**
 * A story is prepared with the decorators of its own file only, so the navigation one is listed
 * here too.
 */
export default {
  title: "SBK/league-hub-sbk/EventInfo",
  decorators: [getStyledDecorator(common.backgroundColorDarkMask), NavigationDecorator],
} satisfies StoryMeta;

const { storiesComponent } = generateAllStories(rows, EventInfo, {
  marginVertical: 16,
  backgroundColor: designSystem.colors.gray8,
});

export const AllEventInfo = () => storiesComponent;
