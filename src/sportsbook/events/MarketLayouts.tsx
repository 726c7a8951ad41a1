import { Box } from "../../design/primitives/Box";
import { Text } from "../../design/primitives/Text";
import type { SbkEvent, SbkTeam } from "../../sports/sportsbook/events";
import type { SbkMarket } from "../markets/records";
import { OptionButton } from "../options/OptionButton";
import { OptionGridLayout } from "../options/OptionGridLayout";
import { useMarketLineSelection } from "../options/useMarketLineSelection";
import { ViewMoreButton } from "./layouts/ViewMoreButton";
import { SplitStandardMarket } from "./SplitStandardMarket";

type LayoutProps = { event: SbkEvent; markets: SbkMarket[]; testID: string };

/** One line of a market, an option a row. */
export function StackedStandardMarket({ event, markets, testID }: LayoutProps) {
  const { selectedMarket, hasAlternateMarkets, showAlternateMarkets } = useMarketLineSelection({
    eventId: event.id,
    markets,
  });
  if (!selectedMarket) return null;
  return (
    <Box>
      <Box gap="s8">
        {selectedMarket.options.map((option) => (
          <OptionButton key={option.id} option={option} market={selectedMarket} event={event} testID={testID} />
        ))}
      </Box>
      {hasAlternateMarkets ? (
        <ViewMoreButton onPress={showAlternateMarkets} testID={`viewMoreButton-${testID}`} />
      ) : null}
    </Box>
  );
}

function SplitMarketWithTeamName({ event, markets, team, testID }: LayoutProps & { team: SbkTeam }) {
  const { selectedMarket, hasAlternateMarkets, showAlternateMarkets } = useMarketLineSelection({
    eventId: event.id,
    markets,
    marketAppendTeamName: true,
  });
  return (
    <Box>
      <Text variant="bodySmall" color="gray2" marginVertical="s8">
        {`${team.short_code} ${team.name}`}
      </Text>
      <OptionGridLayout event={event} market={selectedMarket} columns={2} testID={testID} />
      {hasAlternateMarkets ? <ViewMoreButton onPress={showAlternateMarkets} /> : null}
    </Box>
  );
}

/** A market about the teams: one line for each. */
export function MultiSplitStandardMarket({ event, markets, testID }: LayoutProps) {
  const teams = [event.away_team, event.home_team].map((team) => ({
    team,
    own: markets.filter(({ market_type }) => market_type.params?.team_id === team.id),
  }));
  return (
    <Box gap="s12">
      {teams.map(({ team, own }) =>
        own.length ? (
          <SplitMarketWithTeamName key={team.id} event={event} markets={own} team={team} testID={testID} />
        ) : null,
      )}
    </Box>
  );
}

type Props = {
  event: SbkEvent;
  /** All of one type: its lines, and those of both teams where it is about a team. */
  markets: SbkMarket[];
  layout?: string;
  testID?: string;
};

/** What can be bet on in a market, laid out as the service wants it. */
export function MarketLayouts({ layout, testID = "", ...market }: Props) {
  if (layout === "stacked_standard") return <StackedStandardMarket {...market} testID={`${testID}-stackedStandard`} />;
  if (layout === "multi_split_standard")
    return <MultiSplitStandardMarket {...market} testID={`${testID}-multiStackedStandard`} />;
  if (layout === "three_split_standard")
    return <SplitStandardMarket {...market} columns={3} testID={`${testID}-threeSplit`} />;
  return <SplitStandardMarket {...market} testID={testID} />;
}
