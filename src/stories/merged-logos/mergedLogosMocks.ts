/*
 * Builds the props for the merged logo stories in two families. The shield variants go through
 * `logosOfEvent`, which derives colours and the fallback flag from two teams. The player and team
 * variants spread `gameCard` and add their own logos, mode and texts. Lists with two entries are
 * matched by position, so the order of the teams must be the same in each of them.
 */
import type { ComponentProps } from "react";
import { designSystem } from "../../design/tokens/designSystem";
import { getLogoColors } from "../../sports/logos/getLogoColors";
import type { MergedLogos } from "../../sports/logos/MergedLogos";
import type { SbkTeam } from "../../sports/sportsbook/events";

type Props = ComponentProps<typeof MergedLogos>;
/**
 * Narrows the team to the three fields used here, so that a mock needs no full sportsbook record.
 */
type LogoTeam = Pick<SbkTeam, "logo_url" | "primary_color" | "secondary_color">;

const away: LogoTeam = {
  logo_url: "/services/pictures/teams/NYK-006CB4-F58426.svg",
  primary_color: "#006CB4",
  secondary_color: "#F58426",
};
const home: LogoTeam = {
  logo_url: "/services/pictures/teams/PHI-006AB6-ED174C.svg",
  primary_color: "#006AB6",
  secondary_color: "#ED174C",
};

/**
 * Puts the away team first in the logos, the text colours and the short codes alike; swapping just
 * one of them would mix the two teams. The short codes are fixed to NYK and PHI, so the function
 * suits these two teams and not others.
 */
function logosOfEvent(away_team: LogoTeam, home_team: LogoTeam): Props {
  const colors = getLogoColors({ away_team, home_team });
  return {
    renderMode: "shield",
    logos: [
      { icon: away_team.logo_url, color: colors.awayBackgroundColor },
      { icon: home_team.logo_url, color: colors.homeBackgroundColor },
    ],
    overlap: 4,
    logoSizes: [16, 16],
    backdropSizes: [28, 24],
    imageShape: "square",
    borderRadius: 8,
    borderColor: designSystem.colors.gray8,
    teamFallbackTextColors: [colors.awayTextColor, colors.homeTextColor],
    teamShortCodes: ["NYK", "PHI"],
    shouldShowFallbackLogo: colors.shouldShowFallbackLogo,
  };
}

/**
 * Must be spread after a team, so that these two fields replace its colours while `logo_url`
 * stays.
 */
const noColors = { primary_color: "", secondary_color: "" };

export const withoutFallback = logosOfEvent(away, home);
/**
 * Changes the flag alone: background and text colours remain those computed from the real team
 * colours.
 */
export const withFallback: Props = { ...withoutFallback, shouldShowFallbackLogo: true };
/** Without the teams' colours, `getLogoColors` chooses the fallback itself. */
export const withFallbackWithoutTeamColors = logosOfEvent({ ...away, ...noColors }, { ...home, ...noColors });

/**
 * Leaves out `logos`, which the three cards below add along with their mode, league, short codes
 * and font sizes.
 */
const gameCard: Omit<Props, "logos"> = {
  overlap: 14,
  playerImageSizes: { width: 36, height: 36 },
  backdropSizes: [40, 36],
  imageShape: "square",
  showFullTeamName: true,
};

/** An address that ends in "/0.png" stands for a missing photo. */
const playerWithoutPhoto = { icon: "/services/pictures/players/12/0.png", color: "#d20a0a" };

export const mergedLogosPlayer: Props = {
  ...gameCard,
  renderMode: "player",
  logos: [playerWithoutPhoto, playerWithoutPhoto],
  imagePlayerBgColor: "#d20a0a",
  league: "MLB",
  teamShortCodes: ["TEX", "CHW"],
  fontSizes: [16, 16],
};
export const mergedLogosTeams: Props = {
  ...gameCard,
  renderMode: "team",
  logos: [
    { icon: "/services/pictures/teams/TEX-003278-C0111F.svg", color: "#003278" },
    { icon: "/services/pictures/teams/CHW-27251F-C4CED4.svg", color: "#27251F" },
  ],
  league: "MLB",
  teamShortCodes: ["TEX", "CHW"],
  fontSizes: [16, 16],
};
/**
 * Font sizes go by position: the three letters of COL get 12, and the five of COLST get 8.
 */
export const mergedLogosTeamNames: Props = {
  ...gameCard,
  renderMode: "team",
  logos: [
    { icon: "", color: "#CFB87C" },
    { icon: "", color: "#1E4D2B" },
  ],
  league: "CFB",
  teamShortCodes: ["COL", "COLST"],
  fontSizes: [12, 8],
};
