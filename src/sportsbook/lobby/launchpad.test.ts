import { aLeague } from "../../../local-backend/world/sportsbook/records.ts";
import type { ConfiguredLeague } from "../../session/state/stateConfiguration";
import type { SbkLeague } from "../markets/catalogue";
import { sortLeagues } from "./launchpadItems";

const configured = ["NFL", "NHL", "NBA"].map((id) => ({ id, label: id }) as ConfiguredLeague);
const createLeague = (id: string, event_count: number, live_event_count = 0) =>
  aLeague({ id, name: id, event_count, live_event_count });

test.each<[condition: string, leagues: SbkLeague[], buttons: string[]]>([
  ["nothing is known", [], ["NFL 0", "NHL 0", "NBA 0"]],
  ["one has games", [createLeague("NBA", 1), createLeague("MLB", 9, 9)], ["NBA 1", "NFL 0", "NHL 0"]],
  [
    "two have live games",
    [createLeague("NFL", 0), createLeague("NHL", 4, 3), createLeague("NBA", 9, 2)],
    // The first button counts the live games of all configured leagues.
    ["live 5", "NHL 4", "NBA 9", "NFL 0"],
  ],
])("the order of the launchpad's buttons if %s", (_, leagues, buttons) =>
  expect(sortLeagues(configured, leagues).map(({ id, eventsCount }) => `${id} ${eventsCount}`)).toEqual(buttons),
);
