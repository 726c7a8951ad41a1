import { act, fireEvent, screen } from "@testing-library/react-native";
import { anEntryRule, anEvent, aPlayer, aProjection } from "../../../local-backend/world/picks/records.ts";
import { phone } from "../../device/simulatedPhone/phone";
import KivoAnalytics from "../../foundation/analytics/KivoAnalytics";
import { queryClient } from "../../foundation/rest/queryClient";
import { flushPromises, holdRequests } from "../../foundation/testing/heldRequests";
import { renderInApp } from "../../frame/renderInApp";
import { useGlobalState } from "../entryRules/entryRules";
import type { Projection } from "../events/events";
import type { PlayerCardData } from "../events/playerDetails";
import { generateLobbyPlayerCards } from "../events/players";
import { usePlayerPropsStore } from "../projections/playerProps";
import { useBetslipStore } from "../slip/pickSlipStore";
import { showPlayerCard } from "./playerCard";
import "./card/PlayerCardModal"; // loads now, because loading it in the first test can exceed that test's time on a busy machine

const { pendingRequests } = holdRequests();
// The cache's timers would keep the process alive for minutes.
afterAll(() => queryClient.clear());

const projectionOf = (name: string, changes: Partial<Projection> = {}) =>
  aProjection({ key: name, name, label: name, marketId: name, ...changes });

const projections = [
  projectionOf("Rebounds", { order: 2 }),
  projectionOf("Points", { order: 1 }),
  projectionOf("Assists", { order: 3, marketStatus: "SUSPENDED" }),
  projectionOf("Steals", { order: 4, type: "SPECIAL", nonRegularValue: 15, nonRegularPercentage: -25 }),
];

/** The card of the player "p", by default for the event "today", whose projections are in the store. */
const aCard = (game: { id?: string; status?: "IN_PROGRESS" } = {}): PlayerCardData => {
  const event = anEvent("IndividualVersusEvent", {
    id: "today",
    ...game,
    players: [aPlayer({ id: "p", projections })],
  });
  return { player: generateLobbyPlayerCards([event])[0], event, analyticsTag: "searchPage" };
};

async function openCard(card: PlayerCardData) {
  await act(async () => {
    showPlayerCard(card);
    await flushPromises();
  });
  await screen.findByText("Jo Doe");
}

/** Presses right after a change of the card don't count. */
const pause = () => act(() => new Promise((resolve) => setTimeout(resolve, 300)));

const getShownStatistics = () =>
  screen.getAllByText(/^(Points|Rebounds|Assists|Steals)$/).map(({ props }) => props.children);
const getPicks = () =>
  useBetslipStore.getState().betslip.map(({ projection, outcome }) => `${projection.key} ${outcome}`);
const storeProjections = (stored: Projection[]) =>
  usePlayerPropsStore.getState().actions.updateStorePlayerProjections("p", stored);

beforeEach(async () => {
  useGlobalState.setState({ allEntryRules: [anEntryRule()] });
  useBetslipStore.getState().actions.clearBetslip();
  usePlayerPropsStore.getState().actions.updateProjections([{ playerId: "p", eventId: "today", projections }]);
  await renderInApp(null);
});

test("the card updates its event's projections, and shows suspended ones only in a live game", async () => {
  await openCard(aCard());
  expect(getShownStatistics()).toEqual(["Steals", "Points", "Rebounds"]);
  expect(screen.getAllByText("25% off")).toHaveLength(2); // the tag, and the projection's badge for screen readers
  await act(async () => storeProjections([projectionOf("Points", { value: 30.5 })]));
  expect(getShownStatistics()).toEqual(["Points"]);
  expect(screen.getByText("30.5")).toBeTruthy();

  await openCard(aCard({ id: "tomorrow" }));
  expect(getShownStatistics()).toEqual(["Steals", "Points", "Rebounds"]);

  // The game begins while the card is open.
  await act(async () => phone.set({ appState: "background" }));
  await act(async () => phone.set({ appState: "active" }));
  const refetch = pendingRequests.find(({ body }) => JSON.stringify(body).includes("getUpcomingEventsByIdsV2"));
  const { event } = aCard({ id: "tomorrow", status: "IN_PROGRESS" });
  await act(async () => refetch?.respond({ data: { getUpcomingEventsByIdsV2: [event] } }));
  expect(getShownStatistics()).toEqual(["Steals", "Points", "Rebounds", "Assists"]);
  expect(screen.getByText("Suspended")).toBeTruthy();
});

test("tags disappear with their projections, even if two have the same text", async () => {
  const special = { type: "SPECIAL", nonRegularValue: 15, nonRegularPercentage: -25 } as const;
  const boosted = projectionOf("Points", { type: "BOOSTED" });
  storeProjections([projectionOf("Steals", special), projectionOf("Rebounds", special), boosted]);
  await openCard(aCard());
  expect(screen.getAllByText("25% off")).toHaveLength(4); // each projection has a tag and a badge
  expect(screen.getAllByText("Multiplier booster")).toHaveLength(1);
  await act(async () => storeProjections([boosted]));
  expect(screen.queryAllByText("25% off")).toHaveLength(0);
  expect(screen.getAllByText("Multiplier booster")).toHaveLength(1);
});

test("adding and removing a pick both close the card", async () => {
  const trackEvent = jest.spyOn(KivoAnalytics, "trackEvent");
  const pressAndExpectClosed = async (name: string) => {
    await fireEvent.press(screen.getByRole("button", { name }));
    expect(screen.queryByText("Jo Doe")).toBeNull();
    // Ends the validation of the changed picks, whose timers would keep the process alive.
    await act(async () => useBetslipStore.getState().actions.setPendingValidation());
  };
  await openCard(aCard());
  await pause();
  await pressAndExpectClosed("Less than 20.5 Points, Jo Doe");
  expect(getPicks()).toEqual(["Points LESS"]);
  expect(trackEvent).toHaveBeenCalledWith("add_1st_pick", { location: "searchPage" });

  await openCard(aCard());
  expect(screen.getAllByRole("button", { selected: true })).toHaveLength(1);
  await pressAndExpectClosed("More than 20.5 Rebounds, Jo Doe");
  expect(getPicks()).toEqual(["Rebounds MORE"]);

  await openCard(aCard());
  await pressAndExpectClosed("More than 20.5 Rebounds, Jo Doe");
  expect(getPicks()).toEqual([]);
});
