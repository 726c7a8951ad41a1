import type { SbkTeam } from "../../sports/sportsbook/events";

/** Its badge is drawn by the local back end. */
export const mockTeam = (id: string, code: string, name: string, primary: string, secondary: string): SbkTeam => ({
  id,
  name,
  alias: code,
  short_code: code,
  logo_url: `/services/pictures/teams/${code}${primary}${secondary}.svg`.replaceAll("#", "-"),
  primary_color: primary,
  secondary_color: secondary,
});
