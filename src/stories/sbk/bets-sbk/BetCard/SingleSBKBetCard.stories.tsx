import { common } from "../../../../design/tokens/common";
import { SingleSbkBetCard } from "../../../../sportsbook/betCards/PlacedBetCards";
import { getStyledDecorator } from "../../../decorators";
import type { Story, StoryMeta } from "../../../story";
import { mockBet, mockBetKivoBucks, mockBetLive, mockBetLost, mockBetVoided, mockBetWon } from "../betMocks";
import { LiveEventDetailsDecorator } from "../PopulatedCacheWrapper";

export default {
  title: "SBK/bets-sbk/SingleSBKBetCard",
  component: SingleSbkBetCard,
  argTypes: { onPress: { action: "opened" }, onSharePress: { action: "shared" } },
  decorators: [LiveEventDetailsDecorator, getStyledDecorator(common.backgroundColorDarkMask)],
} satisfies StoryMeta<typeof SingleSbkBetCard>;

export const SingleBetCardOpen: Story<typeof SingleSbkBetCard> = { args: { bet: mockBet } };
export const SingleBetCardWon: Story<typeof SingleSbkBetCard> = { args: { bet: mockBetWon } };
export const SingleBetCardLost: Story<typeof SingleSbkBetCard> = { args: { bet: mockBetLost } };
export const SingleBetCardLive: Story<typeof SingleSbkBetCard> = { args: { bet: mockBetLive } };
export const SingleBetCardVoided: Story<typeof SingleSbkBetCard> = { args: { bet: mockBetVoided } };
export const SingleBetCardKivoBucks: Story<typeof SingleSbkBetCard> = { args: { bet: mockBetKivoBucks } };
