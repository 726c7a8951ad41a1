import { common } from "../../../design/tokens/common";
import { OptionGridLayout } from "../../../sportsbook/options/OptionGridLayout";
import { getStyledDecorator } from "../../decorators";
import type { Story, StoryMeta } from "../../story";
import { event, passingYardsAltMarket, passingYardsMarket } from "../playerPropMocks";
import { BetslipStoreWrapper } from "./BetslipStoreWrapper";

export default {
  title: "SBK/event-details-sbk/OptionGridLayout",
  component: OptionGridLayout,
  decorators: [BetslipStoreWrapper, getStyledDecorator(common.padding)],
} satisfies StoryMeta<typeof OptionGridLayout>;

export const PassingYardsMarket: Story<typeof OptionGridLayout> = {
  args: { event, market: passingYardsMarket, columns: 2 },
};
export const PassingYardsAltMarket: Story<typeof OptionGridLayout> = {
  args: { event, market: passingYardsAltMarket, columns: 2 },
};
