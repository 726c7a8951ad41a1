import { aMarket, aMarketGroup, anEvent } from "../../../local-backend/world/sportsbook/records.ts";
import type { SbkMarket } from "../markets/records";
import { getChipsAndRows } from "./microMarketRows";

const events = [anEvent({ id: "1" }), anEvent({ id: "2" })];
const { home_team, away_team } = anEvent();

const market = (id: string, event_id: string, code: string, team_id?: string) =>
  aMarket({ id, event_id, published: true, market_type: { code, params: { team_id } } });

test.each<[rule: string, markets: SbkMarket[], marketIdsByChip: Record<string, string[]>]>([
  [
    "markets about a team have a chip for each side, and games keep their order",
    [
      market("a", "2", "DRIVE", away_team.id),
      market("b", "1", "DRIVE", home_team.id),
      market("c", "1", "DRIVE", away_team.id),
      market("d", "2", "PLAY"),
    ],
    { "DRIVE-Home": ["b"], "DRIVE-Away": ["c", "a"], PLAY: ["d"] },
  ],
  [
    "the first offered market of a game is shown",
    [{ ...market("a", "1", "PLAY"), published: false }, market("b", "1", "PLAY"), market("c", "1", "PLAY")],
    { PLAY: ["b"] },
  ],
  ["a game that isn't listed has no row", [market("a", "3", "PLAY")], { PLAY: [] }],
])("chips and rows: %s", (_, markets, marketIdsByChip) => {
  const { chipItems, rowsByChip } = getChipsAndRows(events, [aMarketGroup(...markets)]);
  const shown = chipItems.map(({ id }) => [id, rowsByChip.get(id)?.map((row) => row.market.id)]);
  expect(shown).toEqual(Object.entries(marketIdsByChip));
});
