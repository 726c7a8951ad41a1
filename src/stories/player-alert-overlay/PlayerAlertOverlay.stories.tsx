/*
 * Declares the overlay stories for one player and for two. Both share the same first player, so
 * the second one is the only difference in their args.
 */
import { common } from "../../design/tokens/common";
import { PlayerAlertOverlay } from "../../picks/slip/PlayerAlertOverlay";
import { getStyledDecorator } from "../decorators";
import type { Story, StoryMeta } from "../story";

export default {
  title: "Components/PlayerAlertOverlay/variants",
  component: PlayerAlertOverlay,
  decorators: [getStyledDecorator(common.padding)],
} satisfies StoryMeta<typeof PlayerAlertOverlay>;

const player = {
  playerImageUrl: "/services/pictures/players/7.svg",
  teamImageUrl: "/services/pictures/teams/STL-C41E3A-0C2340.svg",
  teamColor: "#C41E3A",
};
/**
 * Carries the same three fields as the first player, with another photo, logo and colour, so that
 * the two can be told apart in the overlay.
 */
const secondPlayer = {
  playerImageUrl: "/services/pictures/players/21.svg",
  teamImageUrl: "/services/pictures/teams/MIL-12284B-FFC52F.svg",
  teamColor: "#12284B",
};

export const SinglePlayerAlertOverlay: Story<typeof PlayerAlertOverlay> = { args: { player } };
export const TwoPlayersAlertOverlay: Story<typeof PlayerAlertOverlay> = { args: { player, secondPlayer } };
