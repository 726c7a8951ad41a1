import { FlashList } from "@shopify/flash-list";
import { Box } from "../../design/primitives/Box";
import { Text } from "../../design/primitives/Text";
import { keysScroll } from "../../design/screen/keysScroll";
import { PlayerProfileImage } from "../players/PlayerProfileImage";
import { logoAddress, photoAddress, pictureAddress } from "./pictureAddress";

const teams = ["KC-E31837-FFB81C", "BUF-00338D-C60C30", "GB-203731-FFB612", "MIN-4F2683-FFC62F", "DET-0076B6-B0B7BC"];

/** Every seventh player has no photo, every eleventh a broken one. */
const photoOf = (player: number) => {
  if (player % 7 === 6) return pictureAddress(`players/${player}/0.png`);
  return player % 11 === 10 ? pictureAddress(`players/${player}.png`) : photoAddress(player);
};

const players = Array.from({ length: 60 }, (_, index) => ({ id: index, team: teams[index % teams.length] ?? "" }));

const Row = ({ item: { id, team } }: { item: (typeof players)[number] }) => (
  <Box flexDirection="row" alignItems="center" gap="s12" height={80}>
    <PlayerProfileImage
      playerImageUrl={photoOf(id)}
      teamImageUrl={logoAddress(team)}
      teamColor={`#${team.split("-")[1]}`}
    />
    <Text>Player {id}</Text>
  </Box>
);

/** Sixty players in rows that are used again. */
export default function PlayerListSection() {
  return (
    <Box height={600}>
      <FlashList
        {...keysScroll}
        testID="players"
        data={players}
        renderItem={Row}
        keyExtractor={({ id }) => String(id)}
      />
    </Box>
  );
}
