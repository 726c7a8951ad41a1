/*
 * Shows the team icon with a team's picture, with a name in place of a picture, and with a
 * league's picture.
 */
import { TeamIcon } from "../../design/primitives/TeamIcon";
import { common } from "../../design/tokens/common";
import { getStyledDecorator } from "../decorators";
import type { Story, StoryMeta } from "../story";

export default {
  title: "Components/TeamIcon/variants",
  component: TeamIcon,
  decorators: [getStyledDecorator(common.padding)],
} satisfies StoryMeta<typeof TeamIcon>;

export const PrimaryTeamIcon: Story<typeof TeamIcon> = {
  args: { teamColor: "#12284B", teamIcon: "/services/pictures/teams/MIL-12284B-FFC52F.svg" },
};
/**
 * Passes no teamIcon, so the name has to come from text, together with shouldDisplayTeamName.
 */
export const ShowTeamNameTeamIcon: Story<typeof TeamIcon> = {
  args: { teamColor: "#00263A", shouldDisplayTeamName: true, text: "UTAHST" },
};
/**
 * Uses the same props as the primary story; what differs is that the path leads to a league's
 * picture.
 */
export const TeamIconUsesLeagueIcon: Story<typeof TeamIcon> = {
  args: { teamColor: "#d20a0a", teamIcon: "/services/pictures/leagues/UFC.svg" },
};
