/*
 * Pairs EventInfo with mock events of four sports, each not started, live, finished and finished
 * in a draw. A story holds only its event, while the default export supplies the component and the
 * surroundings that all of them share.
 */
import { common } from "../../../../design/tokens/common";
import { EventInfo } from "../../../../sportsbook/events/EventInfo";
import { getStyledDecorator, NavigationDecorator } from "../../../decorators";
import type { Story, StoryMeta } from "../../../story";
import * as events from "../../eventInfoMocks";

/**
 * Decorators are applied from first to last, each around the result so far. NavigationDecorator
 * therefore ends up outermost, around both the styled decorator and EventInfo, and swapping the
 * two would turn that nesting round.
 */
export default {
  title: "SBK/league-hub-sbk/EventInfo",
  component: EventInfo,
  decorators: [getStyledDecorator([common.backgroundColorDarkMask, common.padding]), NavigationDecorator],
} satisfies StoryMeta<typeof EventInfo>;

type EventInfoStory = Story<typeof EventInfo>;

export const BasketBallNotStarted: EventInfoStory = { args: { event: events.basketballPreGameEvent } };
export const BasketBallLive: EventInfoStory = { args: { event: events.basketballEventLive } };
export const BasketBallFinished: EventInfoStory = { args: { event: events.basketballFinishedEvent } };
/**
 * A draw has a mock and a story of its own beside the finished one, so that a result without a
 * winner can be seen for this sport as well.
 */
export const BasketballFinishedDraw: EventInfoStory = { args: { event: events.basketballFinishedDrawEvent } };
export const HockeyNotStarted: EventInfoStory = { args: { event: events.hockeyNotStartedEvent } };
export const HockeyLive: EventInfoStory = { args: { event: events.hockeyLiveEvent } };
export const HockeyFinished: EventInfoStory = { args: { event: events.hockeyFinishedEvent } };
export const HockeyFinishedDraw: EventInfoStory = { args: { event: events.hockeyFinishedDrawEvent } };
export const FootballLive: EventInfoStory = { args: { event: events.footballLiveEvent } };
export const FootballNotStarted: EventInfoStory = { args: { event: events.footballNotStartedEvent } };
export const FootballFinished: EventInfoStory = { args: { event: events.footballFinishedEvent } };
export const FootballFinishedDraw: EventInfoStory = { args: { event: events.footballFinishedDrawEvent } };
export const BaseballLive: EventInfoStory = { args: { event: events.baseballLiveEvent } };
export const BaseballNotStarted: EventInfoStory = { args: { event: events.baseballNotStartedEvent } };
export const BaseballFinished: EventInfoStory = { args: { event: events.baseballFinishedEvent } };
export const BaseballFinishedDraw: EventInfoStory = { args: { event: events.baseballFinishedDrawEvent } };
