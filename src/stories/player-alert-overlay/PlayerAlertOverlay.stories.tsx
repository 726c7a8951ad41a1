import { common } from "../../design/tokens/common";
import { PlayerAlertOverlay } from "../../picks/slip/PlayerAlertOverlay";
import { logoAddress, photoAddress } from "../../sports/gallery/pictureAddress";
import { getStyledDecorator } from "../decorators";
import type { Story, StoryFile } from "../story";

export default {
  title: "Components/PlayerAlertOverlay/variants",
  component: PlayerAlertOverlay,
  decorators: [getStyledDecorator(common.padding)],
} satisfies StoryFile<typeof PlayerAlertOverlay>;

const firstPlayer = {
  playerId: "player1-id",
  playerImage: photoAddress(7),
  teamImageUrl: logoAddress("STL-C41E3A-0C2340"),
  teamColor: "#C41E3A",
};

export const SinglePlayerAlertOverlay: Story<typeof PlayerAlertOverlay> = { args: firstPlayer };
export const TwoPlayersAlertOverlay: Story<typeof PlayerAlertOverlay> = {
  args: {
    ...firstPlayer,
    secondPlayerId: "player2-id",
    secondPlayerImage: photoAddress(21),
    secondTeamImageUrl: logoAddress("MIL-12284B-FFC52F"),
    secondTeamColor: "#12284B",
  },
};
