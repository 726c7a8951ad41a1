import { useIsFocused } from "@react-navigation/native";
import { Box } from "../../design/primitives/Box";
import { MarketList } from "../accordions/MarketList";
import { FeaturedBetCard } from "../featuredBets/FeaturedBetCard";
import { useFeaturedBets, useFollowFeaturedBets } from "../featuredBets/featuredBets";
import type { LeagueTab } from "./leagueTab";

/** The tab with a league's ready-made bets. */
export function FeaturedBetsContent({ league, events: _, ...list }: LeagueTab) {
  const category = useFeaturedBets({ leagueId: league.id }, useIsFocused());
  useFollowFeaturedBets(category.data);
  return (
    <MarketList
      {...list}
      category={category}
      items={category.data}
      idOf={({ id }) => id}
      renderItem={(bet) => (
        <Box paddingTop="s16">
          <FeaturedBetCard featuredBet={bet} />
        </Box>
      )}
    />
  );
}
