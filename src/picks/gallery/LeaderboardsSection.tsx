/*
 * Opens the leaderboards sheet with 0, 1, 3, 6 or 12 generated boards, which are built when a
 * button is pressed.
 */
import { aPool, aPoolEntry } from "../../../local-backend/world/picks/records.ts";
import { Box } from "../../design/primitives/Box";
import { Button } from "../../design/primitives/Button";
import { showLeaderboardsModal } from "../leaderboards/leaderboardsSheet";

/**
 * The null takes its turn through index % 4, so every fourth entry has no level.
 */
const levels = ["ROOKIE", "VETERAN", "ALL_STAR", null] as const;
const results = ["WIN", "LOSS", "VOID", null] as const;

/** Varies the levels, results and names, and leaves out some figures. */
const entryOf = (board: number, index: number) =>
  aPoolEntry({
    id: `${board}-${index}`,
    username: index % 2 ? "benchboss" : `a_rather_long_player_name_${index}`,
    userExperienceLevel: levels[index % 4],
    numberOfWinningPicks: index % 5 ? index % 4 : null,
    rank: index + 1,
    p2pPoints: 200 - index * 7,
    result: results[index % 4],
    count: index % 3 === 1 ? 3 : 1,
  });

/**
 * Ranks run from 1 to 20. Index 5 gives rank 6, 165 points, VETERAN, LOSS and, as 5 % 5 is 0, null
 * for the winning picks.
 */
const boardOf = (board: number) =>
  aPool(
    String(board),
    Array.from({ length: 20 }, (_, index) => entryOf(board, index)),
  );

export default function LeaderboardsSection() {
  return (
    <Box gap="s8">
      {[0, 1, 3, 6, 12].map((count) => (
        <Button
          key={count}
          label={`${count} boards`}
          onPress={() => showLeaderboardsModal(Array.from({ length: count }, (_, board) => boardOf(board)))}
        />
      ))}
    </Box>
  );
}
