import { aPlayer, aPlayerAttribute, aTeam } from "../../../local-backend/world/picks/records.ts";
import type { LobbyPlayer } from "../events/players";
import { createCandidate, findPlayers } from "./findPlayers";

const playerOf = (
  firstName: string,
  lastName: string,
  position: string,
  team?: string,
  country?: string,
): LobbyPlayer => ({
  ...aPlayer({
    firstName,
    lastName,
    position,
    attributes: country ? [aPlayerAttribute("COUNTRY_CODE", country)] : [],
  }),
  team: team ? aTeam({ name: team }) : undefined,
  league: country ? "PGA" : "NBA",
  sport: null,
});

const candidates = [
  playerOf("Marcus", "Jameson", "PG", "DEN"),
  playerOf("James", "Oduya", "C", "DEN"),
  playerOf("Luka", "Dončić", "PG", "SLO"),
  playerOf("Cole", "De Nunez", "SF", "LAL"),
  playerOf("Ian", "Berg", "", undefined, "SWE"),
].map(createCandidate);

test.each([
  ["james", "Oduya Jameson"],
  ["  JAMES od", "Oduya"],
  ["oduya james", "Oduya"],
  ["doncic", "Dončić"],
  ["dnci", "Dončić"],
  ["pg", "Jameson Dončić"],
  ["den", "Jameson Oduya De Nunez"],
  ["den c", "Oduya Jameson De Nunez"],
  ["swe", "Berg"],
  ["slovenia", ""],
  ["zz", ""],
  [" ", ""],
])("%j finds %j", (query, names) =>
  expect(
    findPlayers(candidates, query)
      .map(({ lastName }) => lastName)
      .join(" "),
  ).toBe(names),
);
