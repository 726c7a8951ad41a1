import { common } from "../../../../design/tokens/common";
import { EventHudDetails } from "../../../../sportsbook/eventHeader/matchUp/EventHudDetails";
import { getStyledDecorator } from "../../../decorators";
import type { Story, StoryMeta } from "../../../story";
import * as events from "../../eventHudMocks";

export default {
  title: "SBK/event-details-sbk/EventHudDetails/NotStarted",
  component: EventHudDetails,
  decorators: [getStyledDecorator(common.backgroundColorDarkMask)],
} satisfies StoryMeta<typeof EventHudDetails>;

type EventHudStory = Story<typeof EventHudDetails>;

export const BasketBallNotStarted: EventHudStory = { args: { event: events.basketballPreGameEvent } };
export const HockeyNotStarted: EventHudStory = { args: { event: events.hockeyNotStartedEvent } };
export const FootballNotStarted: EventHudStory = { args: { event: events.footballNotStartedEvent } };
export const BaseballNotStarted: EventHudStory = { args: { event: events.baseballNotStartedEvent } };
