import { common } from "../../../../design/tokens/common";
import { ComboSbkBetCard } from "../../../../sportsbook/betCards/PlacedBetCards";
import { getStyledDecorator } from "../../../decorators";
import type { Story, StoryMeta } from "../../../story";
import {
  mockBetCombo,
  mockBetComboKivoBucks,
  mockBetComboLive,
  mockBetComboLost,
  mockBetComboVoided,
  mockBetComboWon,
} from "../betMocks";
import { LiveEventDetailsDecorator } from "../PopulatedCacheWrapper";

export default {
  title: "SBK/bets-sbk/ComboSBKBetCard",
  component: ComboSbkBetCard,
  argTypes: { onPress: { action: "opened" }, onSharePress: { action: "shared" } },
  decorators: [LiveEventDetailsDecorator, getStyledDecorator(common.backgroundColorDarkMask)],
} satisfies StoryMeta<typeof ComboSbkBetCard>;

export const ComboBetCardOpen: Story<typeof ComboSbkBetCard> = { args: { bet: mockBetCombo } };
export const ComboBetCardWon: Story<typeof ComboSbkBetCard> = { args: { bet: mockBetComboWon } };
export const ComboBetCardLost: Story<typeof ComboSbkBetCard> = { args: { bet: mockBetComboLost } };
export const ComboBetCardLive: Story<typeof ComboSbkBetCard> = { args: { bet: mockBetComboLive } };
export const ComboBetCardVoided: Story<typeof ComboSbkBetCard> = { args: { bet: mockBetComboVoided } };
export const ComboBetCardKivoBucks: Story<typeof ComboSbkBetCard> = { args: { bet: mockBetComboKivoBucks } };
