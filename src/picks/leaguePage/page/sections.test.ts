import { anEvent, aVenue } from "../../../../local-backend/world/picks/records.ts";
import type { EventV2 } from "../../events/events";
import { DEFAULT_SECTIONS_ORDER, sectionsUtilsData } from "./sections";

const eventOf = (id: string, changes: Parameters<typeof anEvent<"TeamVersusEvent">>[1] = {}) =>
  anEvent("TeamVersusEvent", { id, ...changes });
const [first, second] = [eventOf("first"), eventOf("second")];
const dedicated = eventOf("dedicated", { dedicated: true });
const withPictureAndVenue = { headerImage: "night.png", venueDetails: aVenue("Arena", null) };

type Case = {
  title: string;
  league: string;
  events: EventV2[];
  sectionsOrder?: { key: string }[];
  tabs: string[];
  /** The event whose header is above the tabs. */
  headerEvent?: EventV2;
};

test.each<Case>([
  { title: "several games", league: "NBA", events: [first, second], tabs: ["Games", "Players", "Projections"] },
  {
    title: "a dedicated event, which has a header instead of a tab with games",
    league: "NBA",
    events: [dedicated],
    tabs: ["Players", "Projections"],
    headerEvent: dedicated,
  },
  {
    title: "a dedicated golf tournament",
    league: "PGA",
    events: [dedicated],
    tabs: ["Golfers", "Projections"],
    headerEvent: dedicated,
  },
  {
    title: "fights, whose header is the first one's even if only another has a picture and a venue",
    league: "UFC",
    events: [first, eventOf("second", withPictureAndVenue)],
    tabs: ["Fights", "Fighters", "Projections"],
    headerEvent: first,
  },
  {
    title: "a single fight with a picture and a venue",
    league: "UFC",
    events: [eventOf("first", withPictureAndVenue)],
    tabs: ["Fights", "Fighters", "Projections"],
    headerEvent: eventOf("first", withPictureAndVenue),
  },
  { title: "a full season", league: "NFL_FULL_SEASON", events: [], tabs: ["Players", "Projections"] },
  { title: "an unknown league", league: "CURLING", events: [], tabs: ["Games", "Players", "Projections"] },
  {
    title: "a configured order with an unknown tab",
    league: "NBA",
    events: [],
    sectionsOrder: [{ key: "PROJECTIONS" }, { key: "NEWS" }, { key: "PLAYERS" }],
    tabs: ["Projections", "Players"],
  },
])("the tabs of a league with $title", ({ league, events, sectionsOrder, tabs, headerEvent }) => {
  const selectedLeague = { id: league, label: league };
  const data = sectionsUtilsData(events, sectionsOrder ?? DEFAULT_SECTIONS_ORDER, selectedLeague);
  expect(data.sections.map((key) => data.allSectionsByLeague[key]?.label)).toEqual(tabs);
  expect(data.firstEvent?.id).toBe(headerEvent?.id);
});
