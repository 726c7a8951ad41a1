import { common } from "../../../design/tokens/common";
import { PlayerProp } from "../../../sportsbook/playerProps/PlayerProp";
import { getStyledDecorator } from "../../decorators";
import type { Story, StoryMeta } from "../../story";
import { event, passingYardsAltMarket, passingYardsMarket } from "../playerPropMocks";
import { BetslipStoreWrapper } from "./BetslipStoreWrapper";

export default {
  title: "SBK/event-details-sbk/PlayerProp",
  component: PlayerProp,
  decorators: [BetslipStoreWrapper, getStyledDecorator(common.padding)],
} satisfies StoryMeta<typeof PlayerProp>;

export const PassingYardsMarket: Story<typeof PlayerProp> = { args: { event, market: passingYardsMarket } };
export const PassingYardsAltMarket: Story<typeof PlayerProp> = { args: { event, market: passingYardsAltMarket } };
