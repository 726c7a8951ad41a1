import { common } from "../../../design/tokens/common";
import { designSystem } from "../../../design/tokens/designSystem";
import { EventGroupingItem } from "../../../sportsbook/betDetails/EventGrouping";
import type { PlacedBet, PlacedBetEvent } from "../../../sportsbook/betslip/placedBets";
import { getStyledDecorator, NavigationDecorator } from "../../decorators";
import type { Story, StoryMeta } from "../../story";
import { mockBet, mockBetLive, mockBetWon } from "./betMocks";

export default {
  title: "SBK/bets-sbk/EventGroupingItem",
  component: EventGroupingItem,
  decorators: [
    getStyledDecorator([{ backgroundColor: designSystem.colors.gray8 }, common.padding]),
    NavigationDecorator,
  ],
} satisfies StoryMeta<typeof EventGroupingItem>;

const createStory = ({ events }: PlacedBet): Story<typeof EventGroupingItem> => ({
  args: { event: events[0] as PlacedBetEvent, isLastEvent: true },
});

export const BasketBallNotStarted = createStory(mockBet);
export const BasketBallLive = createStory(mockBetLive);
export const BasketBallFinal = createStory(mockBetWon);
