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

const player = {
  playerImageUrl: photoAddress(7),
  teamImageUrl: logoAddress("STL-C41E3A-0C2340"),
  teamColor: "#C41E3A",
};
const secondPlayer = {
  playerImageUrl: photoAddress(21),
  teamImageUrl: logoAddress("MIL-12284B-FFC52F"),
  teamColor: "#12284B",
};

export const SinglePlayerAlertOverlay: Story<typeof PlayerAlertOverlay> = { args: { player } };
export const TwoPlayersAlertOverlay: Story<typeof PlayerAlertOverlay> = { args: { player, secondPlayer } };
