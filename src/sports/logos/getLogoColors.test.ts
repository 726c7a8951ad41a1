import { aTeam } from "../../../local-backend/world/sportsbook/records.ts";
import { getLogoColors } from "./getLogoColors";

const away = aTeam("KC", {}, "NFL");
const home = aTeam("BUF", {}, "NFL");
const without = (team: typeof home, field: keyof typeof home) => ({ ...team, [field]: undefined });

const grey = ["#6D707C", "#6D707C", "#101114", "#101114"];
const own = ["#e31837", "#00338d", "#ffb81c", "#c60c30"];

test.each([
  ["complete teams", { away_team: away, home_team: home }, own, false],
  ["a logo missing", { away_team: without(away, "logo_url"), home_team: home }, own, true],
  [
    "a second colour missing",
    { away_team: away, home_team: without(home, "secondary_color") },
    ["#e31837", "#00338d", "#101114", "#101114"],
    false,
  ],
  ["a first colour missing", { away_team: away, home_team: without(home, "primary_color") }, grey, true],
  ["no event", undefined, grey, true],
])("logo colours for %s", (_, event, colors, isFallback) => {
  const found = getLogoColors(event);
  expect([found.awayBackgroundColor, found.homeBackgroundColor, found.awayTextColor, found.homeTextColor]).toEqual(
    colors,
  );
  expect(found.shouldShowFallbackLogo).toBe(isFallback);
});
