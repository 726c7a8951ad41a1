import type { EventV2 } from "../../events/events";
import { DEFAULT_SECTIONS_ORDER, sectionsUtilsData } from "./sections";

const anEvent = (id: string, wish: Partial<EventV2> = {}) => ({ id, dedicated: false, ...wish }) as EventV2;
const inArena = { headerImage: "night.png", venueDetails: { name: "Arena" } } as Partial<EventV2>;
const dedicated = [anEvent("one", { dedicated: true })];
const own = [{ key: "PROJECTIONS" }, { key: "NEWS" }, { key: "PLAYERS" }];

test.each<[string, EventV2[], string, typeof own | undefined, string | undefined]>([
  ["NBA", [anEvent("one"), anEvent("two")], "Games Players Projections", undefined, undefined],
  ["NBA", dedicated, "Players Projections", undefined, "one"],
  ["PGA", dedicated, "Golfers Projections", undefined, "one"],
  ["UFC", [anEvent("one"), anEvent("two", inArena)], "Fights Fighters Projections", undefined, "one"],
  ["UFC", [anEvent("one", inArena)], "Fights Fighters Projections", undefined, "one"],
  ["NFL_FULL_SEASON", [], "Players Projections", undefined, undefined],
  ["CURLING", [], "Games Players Projections", undefined, undefined],
  ["NBA", [], "Projections Players", own, undefined],
])("%s with %j shows %s", (id, events, labels, order, header) => {
  const data = sectionsUtilsData(events, order ?? DEFAULT_SECTIONS_ORDER, { id, label: id });
  expect(data.sections.map((key) => data.allSectionsByLeague[key]?.label).join(" ")).toBe(labels);
  expect(data.firstEvent?.id).toBe(header);
});
