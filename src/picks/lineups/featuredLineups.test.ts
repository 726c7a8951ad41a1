import { anEntry, aPick, aProjection, aSharedEntry } from "../../../local-backend/world/picks/records.ts";
import { mapPicksToApiData, mapPicksToBetSlipPick } from "../slip/lineups";
import {
  type FeaturedLineup,
  findLatestLineups,
  findValidLineupIndex,
  sortPicksByProjectionType,
} from "./featuredLineups";

const aLineup = (id: string, userId: string | null, hour: number, picks: ReturnType<typeof aPick>[]) =>
  aSharedEntry({ id, entry: anEntry({ userId, createdDate: `2030-01-01T${hour}:00:00Z`, picks }) }) as FeaturedLineup;

const picksOf = (count: number) => Array.from({ length: count }, () => aPick());

test("each user's latest lineup is listed at the position of their first, unless it is too long or empty", () => {
  const sharedEntries = [
    aLineup("a1", "a", 10, picksOf(3)),
    aLineup("b1", "b", 10, picksOf(2)),
    aLineup("a2", "a", 11, picksOf(4)),
    aLineup("b2", "b", 10, picksOf(2)),
    aLineup("c1", "c", 10, picksOf(3)),
    aLineup("c2", "c", 12, picksOf(5)),
    aLineup("d1", "d", 10, []),
    // The service may leave out the users.
    aLineup("e1", null, 10, picksOf(3)),
    aLineup("f1", null, 10, picksOf(3)),
  ];
  const idsWith = (maxPicks: number) => findLatestLineups(sharedEntries, maxPicks).map(({ id }) => id);
  expect(idsWith(4)).toEqual(["a2", "b1", "e1", "f1"]);
  expect(idsWith(5)).toEqual(["a2", "b1", "c2", "e1", "f1"]);
  expect(findLatestLineups(undefined, 4)).toEqual([]);
});

test("finds a lineup that can still be played", () => {
  const ended = aLineup("ended", "a", 10, [aPick({ eventStatus: "FINAL" })]);
  const live = aLineup("live", "b", 10, [aPick({ eventStatus: "FINAL" }), aPick({ eventStatus: "IN_PROGRESS" })]);
  expect(findValidLineupIndex([ended, live, ended])).toBe(1);
  expect(findValidLineupIndex([ended])).toBe(-1);
});

test("boosted picks come first, then special ones, and all others, even super boosted ones, keep their order", () => {
  const types = ["REGULAR", "SPECIAL", "BOOSTED", "SUPER_BOOSTED"] as const;
  const lineup = aLineup(
    "a",
    "a",
    10,
    types.map((type) => aPick({ projection: aProjection({ type }) })),
  );
  expect(sortPicksByProjectionType(lineup).map(({ projection }) => projection.type)).toEqual([
    "BOOSTED",
    "SPECIAL",
    "REGULAR",
    "SUPER_BOOSTED",
  ]);
});

test("a lineup that is added before its games have loaded is placed with the players' teams", () => {
  const lineup = mapPicksToBetSlipPick([aPick({ teamId: "7" }), aPick()], /* events */ []);
  expect(mapPicksToApiData(lineup).map(({ teamId }) => teamId)).toEqual(["7", undefined]);
});
