import { userId } from "../../testing/backend.ts";
import { startPicks } from "../../testing/picks.ts";

const { send, testSwitches } = startPicks();

const hasFailed = (name: string, variables?: object) => async () =>
  !!(await (await send(name, variables)).json()).errors;

testSwitches([
  {
    backendSwitch: "fantasy.favorites",
    value: "broken",
    read: hasFailed("GetFavoritePlayerIds", { userId }),
    expected: true,
  },
  { backendSwitch: "fantasy.leagueConfigs", value: "broken", read: hasFailed("getAllLeaguesConfigs"), expected: true },
  { backendSwitch: "fantasy.sharedEntries", value: "broken", read: hasFailed("GetFeaturedEntries"), expected: true },
]);
