import { useQuery } from "@tanstack/react-query";
import { Example } from "../../design/gallery/Example";
import { gamesQuery, LocalGames, leagues } from "../../sports/gallery/LocalGames";
import type { SbkEvent } from "../../sports/sportsbook/events";
import { MarketLayouts } from "../events/MarketLayouts";
import type { SbkMarket } from "../markets/records";

const layouts = ["split_standard", "three_split_standard", "stacked_standard", "multi_split_standard"];

/** A market with more options than show at first. */
function aMarket({ id: event_id }: SbkEvent, layout: string, line: number, team_id: string): SbkMarket {
  const id = `${event_id}-${layout}-${line}-${team_id}`;
  return {
    id,
    event_id,
    description: "Points",
    market_type: { code: "POINT_BANDS", params: { line, team_id } },
    layout,
    status: "OPENED",
    published: true,
    is_main_line: line === 1,
    is_micro_market: false,
    options: Array.from({ length: 12 }, (_, place) => ({
      id: `${id}-${place}`,
      market_id: id,
      description: "BAND",
      odds: 2 + place,
      status: "OPENED",
      option_type: { code: "BAND", params: { LOWER_BOUND: place * 10, UPPER_BOUND: place * 10 + 9 } },
    })),
  };
}

function Layouts() {
  const [game] = useQuery(gamesQuery(leagues[0]?.leagueId ?? "")).data ?? [];
  if (!game) return null;
  return layouts.map((layout) => (
    <Example key={layout} name={layout}>
      <MarketLayouts
        event={game}
        layout={layout}
        markets={[game.away_team, game.home_team].flatMap(({ id }) =>
          [1, 2].map((line) => aMarket(game, layout, line, id)),
        )}
      />
    </Example>
  ));
}

/** Every way to lay out what can be bet on. */
export default function MarketLayoutsSection() {
  return (
    <LocalGames>
      <Layouts />
    </LocalGames>
  );
}
