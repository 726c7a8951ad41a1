import { useQuery } from "@tanstack/react-query";
import { aMarket, anOption } from "../../../local-backend/world/sportsbook/records.ts";
import { Example } from "../../design/gallery/Example";
import { GameProviders, gamesQuery, leagues } from "../../sports/gallery/GameProviders";
import type { SbkEvent } from "../../sports/sportsbook/events";
import { MarketLayouts } from "../events/MarketLayouts";

const layouts = ["split_standard", "three_split_standard", "stacked_standard", "multi_split_standard"];

/** More options than a grid shows at first. */
const bands = Array.from({ length: 12 }, (_, index) => ({ LOWER_BOUND: index * 10, UPPER_BOUND: index * 10 + 9 }));

function createMarket({ id: event_id }: SbkEvent, layout: string, line: number, team_id: string) {
  const id = `${event_id}-${layout}-${line}-${team_id}`;
  return aMarket({
    id,
    event_id,
    market_type: { code: "POINT_BANDS", params: { line, team_id } },
    layout,
    is_main_line: line === 1,
    options: bands.map((params, index) =>
      anOption({ id: `${id}-${index}`, market_id: id, odds: 2 + index, option_type: { code: "BAND", params } }),
    ),
  });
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
          [1, 2].map((line) => createMarket(game, layout, line, id)),
        )}
      />
    </Example>
  ));
}

export default function MarketLayoutsSection() {
  return (
    <GameProviders>
      <Layouts />
    </GameProviders>
  );
}
