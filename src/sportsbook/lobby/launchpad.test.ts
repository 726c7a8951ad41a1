import type { ConfiguredLeague } from "../../session/state/stateConfiguration";
import type { SbkLeague } from "../markets/catalogue";
import { sortLeagues } from "./launchpadItems";

const configured = ["NFL", "NHL", "NBA"].map((id) => ({ id, label: id }) as ConfiguredLeague);
const aLeague = (id: string, event_count: number, live_event_count = 0): SbkLeague => ({
  id,
  name: id,
  sport: { name: "" },
  event_count,
  live_event_count,
  market_categories: [],
});

test.each<[string, SbkLeague[], string[]]>([
  ["nothing is known", [], ["NFL 0", "NHL 0", "NBA 0"]],
  ["one has games", [aLeague("NBA", 1), aLeague("MLB", 9, 9)], ["NBA 1", "NFL 0", "NHL 0"]],
  [
    "two have live games",
    [aLeague("NFL", 0, 2), aLeague("NHL", 4, 3), aLeague("NBA", 1)],
    ["live 5", "NHL 4", "NBA 1", "NFL 0"],
  ],
])("the order of the leagues if %s", (_, known, items) =>
  expect(sortLeagues(configured, known).map(({ id, eventsCount }) => `${id} ${eventsCount}`)).toEqual(items),
);
