import type { PropsWithChildren } from "react";
import { common } from "../../../design/tokens/common";
import { designSystem } from "../../../design/tokens/designSystem";
import { useSbkBetSlipStore } from "../../../sportsbook/betslip/betSlipStore";
import type { BetSlipOption } from "../../../sportsbook/betslip/slip";
import { FeaturedBetCard } from "../../../sportsbook/featuredBets/FeaturedBetCard";
import type { FeaturedBet } from "../../../sportsbook/featuredBets/featuredBets";
import { getSelectionParamFromFeaturedBet } from "../../../sportsbook/featuredBets/useFeaturedBetActions";
import { getStyledDecorator, NavigationDecorator } from "../../decorators";
import type { Story, StoryMeta } from "../../story";
import { TemporaryStoreState } from "../../TemporaryStoreState";
import { comboFeaturedBet } from "./featuredBetMocks";

export default {
  title: "SBK/featured-bets-sbk/FeaturedBetCard",
  component: FeaturedBetCard,
  decorators: [
    getStyledDecorator([{ backgroundColor: designSystem.colors.gray8 }, common.padding]),
    NavigationDecorator,
  ],
} satisfies StoryMeta<typeof FeaturedBetCard>;

type Options = Record<string, BetSlipOption>;

/** Gives a story a bet slip with these options. */
const SetupSBKBetSlipStore = ({ options = {}, children }: PropsWithChildren<{ options?: Options }>) => (
  <TemporaryStoreState
    store={useSbkBetSlipStore}
    setUp={() => useSbkBetSlipStore.setState({ producerStatus: "UP", options })}
  >
    {children}
  </TemporaryStoreState>
);

const createStory = (changes: Partial<FeaturedBet>, options?: Options): Story<typeof FeaturedBetCard> => ({
  args: { featuredBet: { ...comboFeaturedBet, ...changes } },
  decorators: [
    (Card, { args }) => (
      <SetupSBKBetSlipStore options={options}>
        <Card {...args} />
      </SetupSBKBetSlipStore>
    ),
  ],
});

const { featured_bet_details: details } = comboFeaturedBet;
const withoutSponsor = { prebuilt_bet_type: "TALENT", sponsor_image: "" };
const onlyBetName = { bet_name: "New York, New York", description: "", header_image: "", display_name: "" };
const optionsOfBet = getSelectionParamFromFeaturedBet(comboFeaturedBet).map(({ option }) => [option.id, option]);

export const ComboMediaDescription = createStory({});
export const ComboMediaDescriptionWithoutDisplayName = createStory({
  pre_built_details: withoutSponsor,
  featured_bet_details: { ...details, bet_name: "Sam's W/o Display Name", display_name: "" },
});
export const ComboMediaDescriptionWithoutBetName = createStory({
  pre_built_details: withoutSponsor,
  featured_bet_details: { ...details, bet_name: "", display_name: "Sam's Without Bet Name" },
});
export const ComboWithBetAndDisplayName = createStory({
  featured_bet_details: { ...onlyBetName, display_name: "Sam's Picks" },
});
export const ComboWithJustBetName = createStory({ featured_bet_details: onlyBetName });
export const ComboSelected = createStory({ featured_bet_details: onlyBetName }, Object.fromEntries(optionsOfBet));
