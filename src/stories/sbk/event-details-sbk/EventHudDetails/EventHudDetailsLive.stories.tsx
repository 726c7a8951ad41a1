import { common } from "../../../../design/tokens/common";
import { EventHudDetails } from "../../../../sportsbook/eventHeader/matchUp/EventHudDetails";
import { getStyledDecorator } from "../../../decorators";
import type { Story, StoryMeta } from "../../../story";
import * as events from "../../eventHudMocks";

export default {
  title: "SBK/event-details-sbk/EventHudDetails/Live",
  component: EventHudDetails,
  decorators: [getStyledDecorator(common.backgroundColorDarkMask)],
} satisfies StoryMeta<typeof EventHudDetails>;

type EventHudStory = Story<typeof EventHudDetails>;

export const BasketBallLive: EventHudStory = { args: { event: events.basketballEventLive } };
export const HockeyLive: EventHudStory = { args: { event: events.hockeyLiveEvent } };
export const FootballLive: EventHudStory = { args: { event: events.footballLiveEvent } };
export const BaseballLive: EventHudStory = { args: { event: events.baseballLiveEvent } };
