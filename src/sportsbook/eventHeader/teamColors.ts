import { designSystem } from "../../design/tokens/designSystem";
import type { SbkEvent } from "../../sports/sportsbook/events";

type Teams = Pick<SbkEvent, "home_team" | "away_team">;

const { gray3, gray8 } = designSystem.colors;
const unknown = { homePrimary: gray3, homeSecondary: gray8, awayPrimary: gray3, awaySecondary: gray8 };

type TeamColors = Record<keyof typeof unknown, string> & {
  /** Shields take the place of both logos. */
  shouldShowFallbackLogo: boolean;
};

/** Both colours of both teams, or grey for all when one of the four is missing. */
export function getTeamColors(event: Teams | null | undefined): TeamColors {
  const { home_team: home, away_team: away } = event ?? {};
  if (!home?.primary_color || !home.secondary_color || !away?.primary_color || !away.secondary_color)
    return { ...unknown, shouldShowFallbackLogo: true };
  return {
    homePrimary: home.primary_color.toLowerCase(),
    homeSecondary: home.secondary_color.toLowerCase(),
    awayPrimary: away.primary_color.toLowerCase(),
    awaySecondary: away.secondary_color.toLowerCase(),
    shouldShowFallbackLogo: !home.logo_url || !away.logo_url,
  };
}
