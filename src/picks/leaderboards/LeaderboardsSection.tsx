import { Box } from "../../design/primitives/Box";
import { Button } from "../../design/primitives/Button";
import type { Board, BoardEntry } from "./board";
import { showLeaderboardsModal } from "./leaderboards";

const levels = ["ROOKIE", "VETERAN", "ALL_STAR", null] as const;
const results = ["WIN", "LOSS", "VOID", null] as const;

const anEntry = (board: number, index: number): BoardEntry => ({
  __typename: "PoolEntry",
  id: `${board}-${index}`,
  username: index % 2 ? "benchboss" : `a_rather_long_player_name_${index}`,
  userExperienceLevel: levels[index % 4],
  numberOfWinningPicks: index % 5 ? index % 4 : null,
  numberOfNonVoidPicks: 5,
  rank: index + 1,
  p2pPoints: 200 - index * 7,
  status: "PENDING",
  result: results[index % 4],
  count: index % 3 === 1 ? 3 : 1,
});

const aBoard = (board: number): Board => ({
  __typename: "Pool",
  id: String(board),
  status: "OPEN",
  numberOfPicks: 5,
  entries: Array.from({ length: 20 }, (_, index) => anEntry(board, index)),
});

export default function LeaderboardsSection() {
  return (
    <Box gap="s8">
      {[0, 1, 3, 6, 12].map((count) => (
        <Button
          key={count}
          label={`${count} boards`}
          onPress={() => showLeaderboardsModal(Array.from({ length: count }, (_, board) => aBoard(board)))}
        />
      ))}
    </Box>
  );
}
