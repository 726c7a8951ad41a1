import { userId } from "../../testing/backend.ts";
import { startPicks } from "../../testing/picks.ts";

const { send, testSwitches } = startPicks();

const hasFailed = (name: string, variables?: object) => async () =>
  !!(await (await send(name, variables)).json()).errors;

testSwitches([
  ["fantasy.favorites", "broken", hasFailed("GetFavoritePlayerIds", { userId }), true],
  ["fantasy.leagueConfigs", "broken", hasFailed("getAllLeaguesConfigs"), true],
  ["fantasy.sharedEntries", "broken", hasFailed("GetFeaturedEntries"), true],
]);
