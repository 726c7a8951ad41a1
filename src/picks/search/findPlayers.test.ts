import type { LobbyPlayer } from "../events/players";
import { createCandidate, findPlayers } from "./findPlayers";

const aPlayer = (firstName: string, lastName: string, position: string, team?: string, country?: string) =>
  ({
    firstName,
    lastName,
    position,
    team: team && { name: team },
    league: country ? "PGA" : "NBA",
    attributes: country && [{ key: "COUNTRY_CODE", value: country }],
  }) as LobbyPlayer;

const candidates = [
  aPlayer("Marcus", "Jameson", "PG", "DEN"),
  aPlayer("James", "Oduya", "C", "DEN"),
  aPlayer("Luka", "Dončić", "PG", "SLO"),
  aPlayer("Cole", "De Nunez", "SF", "LAL"),
  aPlayer("Ian", "Berg", "", undefined, "SWE"),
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
