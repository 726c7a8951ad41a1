import { between, seededRandom } from "../random.ts";
import { leagues } from "./leagues.ts";
import type { League, Player, PlayerAttribute } from "./schema.ts";

const firstNames =
  "Aaron Adrian Alec Andre Anton Austin Blake Brady Brennan Caleb Cam Carter Cedric Chase Colby Corey Dalton Damon Darius Davis Deion Derrick Devin Dominic Drew Elias Emmett Eric Felix Garrett Gavin Grady Grant Griffin Harlan Hayden Isaac Ivan Jaden Jalen Jamal Jared Javier Jonah Julian Kai Keegan Kendrick Kobe Landon Leo Luca Malik Marcus Mason Mateo Micah Miles Nico Nolan Omar Owen Parker Quentin Rafael Reggie Rhys Roman Rowan Sawyer Silas Sterling Terrence Theo Tobias Trey Tristan Tyrese Victor Wade Wesley Xavier".split(
    " ",
  );
const lastNames =
  "Acosta Alderman Ashworth Bannister Barlow Beckford Bellamy Blackwood Boateng Bramwell Brightman Calloway Cardenas Carmody Castellan Chadwick Colquitt Corrigan Crenshaw Dabney Delacroix Dunmore Eastwick Ellery Escalante Fairbanks Farrow Fenwick Fontaine Galloway Garrison Goodwin Granger Hadley Halloran Hargrove Hathaway Hollis Huxley Ibarra Iverton Jessup Kincaid Kingsley Kowalczyk Lachance Langford Larkspur Lindqvist Lockhart Lombardi Mabry Maddox Marchetti Mayfair McAllen Merriweather Montague Moorcroft Nakamura Northcutt Oakes Okafor Ostrowski Pemberton Penhall Pickering Prescott Quimby Radcliffe Ravenel Redfern Rivenbark Rosario Rutledge Sandoval Satterfield Sheffield Silverton Sorensen Stanhope Stoddard Tamura Tennyson Thackeray Thibodeaux Tremblay Underhill Valentin Vanterpool Vickery Wakefield Wellington Whitlock Winslow Wyndham Zimmerlin".split(
    " ",
  );

/** The service marks a missing photo by a URL that ends in "/0.png". */
const photoOf = (id: string, hasPhoto: boolean) => `/services/pictures/players/${id}${hasPhoto ? ".svg" : "/0.png"}`;

type PlayerFacts = {
  id: string;
  position?: string;
  attributes?: PlayerAttribute[];
  /** Random by default. Null if the player has none. */
  jerseyNumber?: number | null;
};

/**
 * Returns an invented athlete, always the same for the same id: the team's id and two more digits. Some have no photo, but a team's
 * best player has one.
 */
export function aPlayer({ id, position = "", attributes = [], jerseyNumber }: PlayerFacts): Player {
  const random = seededRandom(`player ${id}`);
  const teamId = Math.floor(Number(id) / 100);
  const numberInTeam = Number(id) % 100;
  // Not random, so that teammates never share a last name, and no two players a full name.
  const firstName = firstNames[(teamId * 63 + numberInTeam * 23) % firstNames.length] ?? "";
  const lastName = lastNames[(teamId * 3 + numberInTeam * 13) % lastNames.length] ?? "";
  const randomNumber = between(random, 0, 55);
  return {
    __typename: "Player",
    id,
    firstName,
    lastName,
    icon: photoOf(id, numberInTeam === 1 || random() > 0.08),
    position,
    jerseyNumber: jerseyNumber === undefined ? randomNumber : jerseyNumber,
    attributes,
    projections: [],
  };
}

/** Returns a team's players. Every third college player has no jersey number. */
export const rosterOf = (league: League, teamId: string): Player[] =>
  leagues[league].lineup.map((position, index) =>
    aPlayer({
      id: `${teamId}${String(index + 1).padStart(2, "0")}`,
      position,
      ...((league === "CFB" || league === "CBB") && index % 3 === 2 ? { jerseyNumber: null } : {}),
    }),
  );
