import { anEvent, aVenue } from "../../../../local-backend/world/picks/records.ts";
import type { EventV2 } from "../../events/events";
import { DEFAULT_SECTIONS_ORDER, sectionsUtilsData } from "./sections";

const eventOf = (id: string, changes: Parameters<typeof anEvent<"TeamVersusEvent">>[1] = {}) =>
  anEvent("TeamVersusEvent", { id, ...changes });
const inArena = { headerImage: "night.png", venueDetails: aVenue("Arena", null) };
const dedicated = [eventOf("one", { dedicated: true })];
const stateOrder = [{ key: "PROJECTIONS" }, { key: "NEWS" }, { key: "PLAYERS" }];

test.each<[string, EventV2[], string, typeof stateOrder | undefined, string | undefined]>([
  ["NBA", [eventOf("one"), eventOf("two")], "Games Players Projections", undefined, undefined],
  ["NBA", dedicated, "Players Projections", undefined, "one"],
  ["PGA", dedicated, "Golfers Projections", undefined, "one"],
  ["UFC", [eventOf("one"), eventOf("two", inArena)], "Fights Fighters Projections", undefined, "one"],
  ["UFC", [eventOf("one", inArena)], "Fights Fighters Projections", undefined, "one"],
  ["NFL_FULL_SEASON", [], "Players Projections", undefined, undefined],
  ["CURLING", [], "Games Players Projections", undefined, undefined],
  ["NBA", [], "Projections Players", stateOrder, undefined],
])("the tabs of %s with the events %j: %s", (id, events, labels, order, header) => {
  const data = sectionsUtilsData(events, order ?? DEFAULT_SECTIONS_ORDER, { id, label: id });
  expect(data.sections.map((key) => data.allSectionsByLeague[key]?.label).join(" ")).toBe(labels);
  expect(data.firstEvent?.id).toBe(header);
});
