/*
 * Renders the profile image for combinations of photo, team logo, team colour, jersey number and
 * arc text, each under its title. The combinations are fixed in a table, and the size variant is
 * the one prop taken from the story's controls, so switching it changes all images together.
 */
import { type ComponentProps, Fragment } from "react";
import { common } from "../../design/tokens/common";
import { designSystem } from "../../design/tokens/designSystem";
import { PlayerProfileImage } from "../../sports/players/PlayerProfileImage";
import { getStyledDecorator } from "../decorators";
import type { Story, StoryMeta } from "../story";
import { Title } from "../Title";

export default {
  title: "Components/Player",
  component: PlayerProfileImage,
  argTypes: { imageVariant: { options: ["small", "big"] } },
  decorators: [getStyledDecorator([common.flex, { padding: 20, backgroundColor: designSystem.colors.gray8 }])],
} satisfies StoryMeta<typeof PlayerProfileImage>;

/**
 * Used with two photo addresses, a real one and the placeholder, so that the photo is the only
 * difference between those variants.
 */
const blueTeam = { teamImageUrl: "/services/pictures/teams/OKC-006CB4-F58426.svg", teamColor: "#006CB4" };
const purpleTeam = { teamImageUrl: "/services/pictures/teams/SAC-5A2B81-FFFFFF.svg", teamColor: "#5A2B81" };
/** "/0.png" in an address stands for a missing photo. */
const placeholderUrl = "/services/pictures/players/7/0.png?t=12345";
/**
 * Has no team logo: one variant adds arc text to it, and another adds a flag as `teamImageUrl`.
 */
const golfer = { playerImageUrl: "/services/pictures/players/21.svg", teamColor: "#2A4778" };

/**
 * Typed with the component's full props rather than a partial, so the compiler checks that each
 * entry can be rendered without defaults from the story.
 */
const variants: Record<string, ComponentProps<typeof PlayerProfileImage>> = {
  "Player with image, team logo and team color": { ...blueTeam, playerImageUrl: "/services/pictures/players/7.svg" },
  "College Sport Player with team name": { teamColor: "#006144", playerNumber: 10, arcText: "MIA" },
  "Player without image, with team logo and team color": { ...purpleTeam, playerImageUrl: "" },
  "Player with image, with team logo - country flag and without team color": { ...golfer, arcText: "USA" },
  "An example for PHASE 2: Player with image, with team logo - country flag and without team color": {
    ...golfer,
    teamImageUrl: "/services/pictures/teams/USA-3C3B6E-FFFFFF.svg",
  },
  "Player with placeholder image": { ...blueTeam, playerImageUrl: placeholderUrl },
  "Player with jersey number and team image": { ...purpleTeam, playerNumber: 10 },
};

export const PlayerImage: Story<typeof PlayerProfileImage> = {
  // `imageVariant` is placed after the spread, so the control decides the size even if a variant
  // were to set one. Other args are not read here.
  render: ({ imageVariant }) =>
    Object.entries(variants).map(([title, props]) => (
      <Fragment key={title}>
        <Title text={title} />
        <PlayerProfileImage {...props} imageVariant={imageVariant} />
      </Fragment>
    )),
};
