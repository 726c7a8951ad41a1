import { common } from "../../../../design/tokens/common";
import { EventHudDetails } from "../../../../sportsbook/eventHeader/matchUp/EventHudDetails";
import { getStyledDecorator } from "../../../decorators";
import type { Story, StoryMeta } from "../../../story";
import * as events from "../../eventHudMocks";

export default {
  title: "SBK/event-details-sbk/EventHudDetails/Final",
  component: EventHudDetails,
  decorators: [getStyledDecorator(common.backgroundColorDarkMask)],
} satisfies StoryMeta<typeof EventHudDetails>;

type EventHudStory = Story<typeof EventHudDetails>;

export const FootballFinal: EventHudStory = { args: { event: events.footballFinishedEvent } };
export const FootballFinalTie: EventHudStory = { args: { event: events.footballFinishedTieEvent } };
export const BaseballFinal: EventHudStory = { args: { event: events.baseballFinishedEvent } };
export const BasketBallFinal: EventHudStory = { args: { event: events.basketballFinishedEvent } };
export const HockeyFinal: EventHudStory = { args: { event: events.hockeyFinishedEvent } };
