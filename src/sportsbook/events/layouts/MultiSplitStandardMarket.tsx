import { Box } from "../../../design/primitives/Box";
import { Text } from "../../../design/primitives/Text";
import type { SbkEvent, SbkTeam } from "../../../sports/sportsbook/events";
import type { SbkMarket } from "../../markets/records";
import { OptionGridLayout } from "../../options/OptionGridLayout";
import { useMarketLineSelection } from "../../options/useMarketLineSelection";
import { ViewMoreButton } from "./ViewMoreButton";

type Props = { event: SbkEvent; markets: SbkMarket[]; testID: string };

function SplitMarketWithTeamName({ event, markets, team, testID }: Props & { team: SbkTeam }) {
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
export function MultiSplitStandardMarket({ event, markets, testID }: Props) {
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
