import { common } from "../../../design/tokens/common";
import { SinglesCard } from "../../../sportsbook/slipCards/SinglesCard";
import { getStyledDecorator } from "../../decorators";
import type { Story, StoryMeta } from "../../story";
import { BetslipStoreWrapper } from "./BetslipStoreWrapper";
import { mockBet } from "./selectionMock";

export default {
  title: "SBK/betslip-sbk/SinglesCard",
  component: SinglesCard,
  decorators: [getStyledDecorator([common.backgroundColorDarkMask, common.padding])],
} satisfies StoryMeta<typeof SinglesCard>;

export const SinglesCardBasic: Story<typeof SinglesCard> = {
  args: { selectionId: mockBet.option.id, isLastItem: false },
  decorators: [
    (Card, { args }) => (
      <BetslipStoreWrapper mockData={mockBet}>
        <Card {...args} />
      </BetslipStoreWrapper>
    ),
  ],
};
