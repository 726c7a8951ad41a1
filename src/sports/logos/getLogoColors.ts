import { designSystem } from "../../design/tokens/designSystem";

type Team = { primary_color?: string | null; secondary_color?: string | null; logo_url?: string | null };
/** The colour of both teams when one of them has none. */
export const UNKNOWN_TEAM_COLOR: string = designSystem.colors.gray3;

type Event = { home_team?: Team | null; away_team?: Team | null };

/**
 * Returns the colours for a sportsbook event's logos. If one team's colour is unknown, neither team's is used. The same
 * applies to the logos.
 */
export function getLogoColors(event?: Event | null) {
  const { home_team: home, away_team: away } = event ?? {};
  const { gray8 } = designSystem.colors;
  const colors = {
    homeBackgroundColor: UNKNOWN_TEAM_COLOR,
    awayBackgroundColor: UNKNOWN_TEAM_COLOR,
    homeTextColor: gray8 as string,
    awayTextColor: gray8 as string,
    shouldShowFallbackLogo: true,
  };
  if (!home?.primary_color || !away?.primary_color) return colors;

  colors.homeBackgroundColor = home.primary_color.toLowerCase();
  colors.awayBackgroundColor = away.primary_color.toLowerCase();
  colors.shouldShowFallbackLogo = !home.logo_url || !away.logo_url;
  if (home.secondary_color && away.secondary_color) {
    colors.homeTextColor = home.secondary_color.toLowerCase();
    colors.awayTextColor = away.secondary_color.toLowerCase();
  }
  return colors;
}
