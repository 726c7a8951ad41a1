import { deepEqual } from "node:assert/strict";
import { test } from "node:test";
import { events, playersOf } from "./events.ts";

test("all players have different names, and so do a league's events, except for double-headers", () => {
  const findDuplicates = (names: string[]) => names.filter((name, index) => names.indexOf(name) !== index);
  const players = new Map(
    events.flatMap(playersOf).map(({ id, firstName, lastName }) => [id, `${firstName} ${lastName}`]),
  );
  deepEqual(findDuplicates([...players.values()]), []);
  const singleEvents = events.filter(({ id }) => id !== "mlb-second-game");
  deepEqual(findDuplicates(singleEvents.map(({ league, name }) => `${league} ${name}`)), []);
});
