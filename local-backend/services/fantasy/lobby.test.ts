import { deepEqual, ok } from "node:assert/strict";
import { test } from "node:test";
import { clock } from "../../core/clock.ts";
import { setSwitch } from "../../core/switches.ts";
import { userId } from "../../testing/backend.ts";
import { type Data, startPicks } from "../../testing/picks.ts";
import { findEvent } from "../../world/picks/events.ts";

const { send, execute } = startPicks();

for (const { switchName, operation, variables } of [
  { switchName: "fantasy.favorites", operation: "GetFavoritePlayerIds", variables: { userId } },
  { switchName: "fantasy.leagueConfigs", operation: "getAllLeaguesConfigs" },
  { switchName: "fantasy.sharedEntries", operation: "GetFeaturedEntries" },
])
  test(`${operation} succeeds, but fails if the switch "${switchName}" is "broken"`, async () => {
    await execute(operation, variables);
    setSwitch(switchName, "broken");
    const { errors } = await (await send(operation, variables)).json();
    ok(errors);
  });

test("all picks of the featured lineups can be added, also 20 hours after the start", async () => {
  for (const hours of [0, 20]) {
    clock.move(hours * 3_600_000);
    clock.tick();
    const { getSharedEntries: lineups } = await execute("GetFeaturedEntries");
    const unplayable = lineups.flatMap(({ title, entry }: Data) =>
      entry.picks
        .filter(({ eventId }: Data) => findEvent(eventId)?.status !== "SCHEDULED")
        .map(({ player }: Data) => `${title}: ${player.lastName}`),
    );
    deepEqual(unplayable, []);
    deepEqual(
      lineups.map(({ entry }: Data) => entry.picks.length),
      [3, 4, 5, 2],
    );
  }
});
