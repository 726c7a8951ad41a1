/*
 * Pairs EventCard with mock events: basketball, hockey, football and baseball, each live, not
 * started and finished. A story holds only its event; the component, decorator and press callback
 * come from the default export, which is joined to the story when it is prepared.
 */
import { common } from "../../../../design/tokens/common";
import { EventCard } from "../../../../sportsbook/events/EventCard";
import { getStyledDecorator } from "../../../decorators";
import type { Story, StoryMeta } from "../../../story";
import * as events from "../../eventHudMocks";

/**
 * The action entry gives a story a navigateToEvent callback that logs its calls as "pressed". Args
 * set by the story itself are spread later and would replace it.
 */
export default {
  title: "SBK/league-hub-sbk/EventCard",
  component: EventCard,
  argTypes: { navigateToEvent: { action: "pressed" } },
  decorators: [getStyledDecorator([common.padding, common.alignCenter])],
} satisfies StoryMeta<typeof EventCard>;

type EventCardStory = Story<typeof EventCard>;

/**
 * The export name is also the last part of the story's address, so renaming the export changes
 * that address.
 */
export const BasketBallLive: EventCardStory = { args: { event: events.basketballEventLive } };
export const BasketBallNotStarted: EventCardStory = { args: { event: events.basketballPreGameEvent } };
export const BasketBallFinished: EventCardStory = { args: { event: events.basketballFinishedEvent } };
export const HockeyLive: EventCardStory = { args: { event: events.hockeyLiveEvent } };
export const HockeyNotStarted: EventCardStory = { args: { event: events.hockeyNotStartedEvent } };
export const HockeyFinished: EventCardStory = { args: { event: events.hockeyFinishedEvent } };
export const FootballLive: EventCardStory = { args: { event: events.footballLiveEvent } };
export const FootballNotStarted: EventCardStory = { args: { event: events.footballNotStartedEvent } };
export const FootballFinished: EventCardStory = { args: { event: events.footballFinishedEvent } };
export const BaseballLive: EventCardStory = { args: { event: events.baseballLiveEvent } };
export const BaseballNotStarted: EventCardStory = { args: { event: events.baseballNotStartedEvent } };
export const BaseballFinished: EventCardStory = { args: { event: events.baseballFinishedEvent } };
