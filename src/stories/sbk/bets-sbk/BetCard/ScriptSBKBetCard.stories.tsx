import { common } from "../../../../design/tokens/common";
import { ScriptSbkBetCard } from "../../../../sportsbook/betCards/PlacedBetCards";
import { getStyledDecorator } from "../../../decorators";
import type { Story, StoryMeta } from "../../../story";
import {
  mockBetScript,
  mockBetScriptKivoBucks,
  mockBetScriptLive,
  mockBetScriptLost,
  mockBetScriptVoided,
  mockBetScriptWon,
} from "../betMocks";
import { LiveEventDetailsDecorator } from "../PopulatedCacheWrapper";

export default {
  title: "SBK/bets-sbk/ScriptSBKBetCard",
  component: ScriptSbkBetCard,
  argTypes: { onPress: { action: "opened" }, onSharePress: { action: "shared" } },
  decorators: [LiveEventDetailsDecorator, getStyledDecorator(common.backgroundColorDarkMask)],
} satisfies StoryMeta<typeof ScriptSbkBetCard>;

export const ScriptBetCardOpen: Story<typeof ScriptSbkBetCard> = { args: { bet: mockBetScript } };
export const ScriptBetCardWon: Story<typeof ScriptSbkBetCard> = { args: { bet: mockBetScriptWon } };
export const ScriptBetCardLost: Story<typeof ScriptSbkBetCard> = { args: { bet: mockBetScriptLost } };
export const ScriptBetCardLive: Story<typeof ScriptSbkBetCard> = { args: { bet: mockBetScriptLive } };
export const ScriptBetCardVoided: Story<typeof ScriptSbkBetCard> = { args: { bet: mockBetScriptVoided } };
export const ScriptBetCardKivoBucks: Story<typeof ScriptSbkBetCard> = { args: { bet: mockBetScriptKivoBucks } };
