import { Box } from "../../../design/primitives/Box";
import { WinningProjection } from "../../amounts/WinningProjection";
import { getPayoutRows, type Payouts } from "./payoutRows";
import { useGameModeState } from "./useGameModeState";

/** What a game mode pays, by how many picks are right. */
export function GameCardComponent(payouts: Payouts) {
  const { gameMode } = payouts.rule;
  const { isValid } = useGameModeState(gameMode);
  const rows = isValid ? getPayoutRows(payouts) : [];
  if (!rows.length) return null;
  return (
    <Box paddingLeft="s40" paddingBottom="s8">
      {rows.map((row) => (
        <WinningProjection key={row.description} displayMode="gameCard" {...row} />
      ))}
    </Box>
  );
}
