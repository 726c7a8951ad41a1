import { ok } from "node:assert/strict";
import { test } from "node:test";
import { setSwitch } from "../../core/switches.ts";
import { userId } from "../../testing/backend.ts";
import { startPicks } from "../../testing/picks.ts";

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
