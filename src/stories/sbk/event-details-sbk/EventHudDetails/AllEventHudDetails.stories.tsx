import { common } from "../../../../design/tokens/common";
import { designSystem } from "../../../../design/tokens/designSystem";
import { EventHudDetails } from "../../../../sportsbook/eventHeader/matchUp/EventHudDetails";
import { generateAllStories } from "../../../generateAllStories";
import type { StoryMeta } from "../../../story";
import * as notStarted from "./EventHudDetails.stories";
import * as final from "./EventHudDetailsFinal.stories";
import * as live from "./EventHudDetailsLive.stories";

export default { title: "SBK/event-details-sbk/EventHudDetails" } satisfies StoryMeta;

const cellStyle = [common.noPadding, { marginVertical: 16, backgroundColor: designSystem.colors.gray8 }];
const storyLists = [notStarted, live, final].map((stories) => generateAllStories(stories, EventHudDetails, cellStyle));

export const AllEventHudUIs = () => storyLists.map(({ storiesComponent }) => storiesComponent);
