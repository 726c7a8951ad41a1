import { userId } from "../../testing/backend.ts";
import { startPicks } from "../../testing/picks.ts";

const { send, testSwitches } = startPicks();

const hasFailed = (name: string, variables?: object) => async () =>
  !!(await (await send(name, variables)).json()).errors;

testSwitches([
  { switch: "fantasy.favorites", value: "broken", read: hasFailed("GetFavoritePlayerIds", { userId }), expected: true },
  { switch: "fantasy.leagueConfigs", value: "broken", read: hasFailed("getAllLeaguesConfigs"), expected: true },
  { switch: "fantasy.sharedEntries", value: "broken", read: hasFailed("GetFeaturedEntries"), expected: true },
]);
