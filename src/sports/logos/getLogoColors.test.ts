import { aTeam } from "../../../local-backend/world/sportsbook/records.ts";
import { getLogoColors } from "./getLogoColors";

const away = aTeam("KC", "NFL");
const home = aTeam("BUF", "NFL");
const omit = (team: typeof home, field: keyof typeof home) => ({ ...team, [field]: undefined });

// The backgrounds and then the text colours, each for the away team and the home team.
const fallbackColors = ["#6D707C", "#6D707C", "#101114", "#101114"];
const teamColors = ["#e31837", "#00338d", "#ffb81c", "#c60c30"];

test.each<[title: string, event: Parameters<typeof getLogoColors>[0], colors: string[], showsFallbackLogo: boolean]>([
  ["complete teams", { away_team: away, home_team: home }, teamColors, false],
  ["a logo missing", { away_team: omit(away, "logo_url"), home_team: home }, teamColors, true],
  [
    "a second colour missing",
    { away_team: away, home_team: omit(home, "secondary_color") },
    ["#e31837", "#00338d", "#101114", "#101114"],
    false,
  ],
  ["a first colour missing", { away_team: away, home_team: omit(home, "primary_color") }, fallbackColors, true],
  ["no event", undefined, fallbackColors, true],
])("logo colours for %s", (_, event, colors, showsFallbackLogo) => {
  const found = getLogoColors(event);
  expect([found.awayBackgroundColor, found.homeBackgroundColor, found.awayTextColor, found.homeTextColor]).toEqual(
    colors,
  );
  expect(found.shouldShowFallbackLogo).toBe(showsFallbackLogo);
});
