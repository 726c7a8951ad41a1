import { act, fireEvent, screen } from "@testing-library/react-native";
import { anEntryRule, anEvent, aPlayer, aProjection } from "../../../local-backend/world/picks/records.ts";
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

holdRequests();
// The cache's timers would keep the process alive for minutes.
afterAll(() => queryClient.clear());

const lineOf = (key: string, line: Partial<Projection> = {}) =>
  aProjection({ key, name: key, label: key, marketId: key, ...line });

const lines = [
  lineOf("Rebounds", { order: 2 }),
  lineOf("Points", { order: 1 }),
  lineOf("Assists", { order: 3, marketStatus: "SUSPENDED" }),
  lineOf("Steals", { order: 4, type: "SPECIAL", nonRegularValue: 15, nonRegularPercentage: -25 }),
];

const aCard = (game: { id?: string; status?: "IN_PROGRESS" } = {}): PlayerCardData => {
  const event = anEvent("IndividualVersusEvent", { ...game, players: [aPlayer({ id: "p", projections: lines })] });
  return { player: generateLobbyPlayerCards([event])[0], event, analyticsTag: "searchPage" };
};

async function show(card: PlayerCardData) {
  await act(async () => {
    showPlayerCard(card);
    await flushPromises();
  });
  await screen.findByText("Jo Doe");
}

const listed = () => screen.getAllByText(/^(Points|Rebounds|Assists|Steals)$/).map(({ props }) => props.children);
const slip = () => useBetslipStore.getState().betslip.map(({ projection, outcome }) => `${projection.key} ${outcome}`);

beforeEach(async () => {
  useGlobalState.setState({ allEntryRules: [anEntryRule()] });
  useBetslipStore.getState().actions.clearBetslip();
  usePlayerPropsStore.setState({ playerMarkets: { p: lines }, eventIds: { p: "today" } });
  await renderInApp(null);
});

test("the card updates its event's lines, and shows suspended ones only in a live game", async () => {
  await show(aCard());
  expect(listed()).toEqual(["Steals", "Points", "Rebounds"]);
  expect(screen.getAllByText("25% off")).toHaveLength(2); // the tag, and beside its line for screen readers
  await act(async () =>
    usePlayerPropsStore.getState().actions.updateStorePlayerProjections("p", [lineOf("Points", { value: 30.5 })]),
  );
  expect([listed(), screen.getByText("30.5")]).toEqual([["Points"], expect.anything()]);

  await show(aCard({ id: "tomorrow" }));
  expect(listed()).toEqual(["Steals", "Points", "Rebounds"]);

  await show(aCard({ id: "tomorrow", status: "IN_PROGRESS" }));
  expect(listed()).toEqual(["Steals", "Points", "Rebounds", "Assists"]);
  expect(screen.getByText("Suspended")).toBeTruthy();
});

test("tags disappear with their lines, even if two have the same text", async () => {
  const special = { type: "SPECIAL", nonRegularValue: 15, nonRegularPercentage: -25 } as const;
  const boosted = lineOf("Points", { type: "BOOSTED" });
  const write = usePlayerPropsStore.getState().actions.updateStorePlayerProjections;
  const countTags = () => ["25% off", "Multiplier booster"].map((text) => screen.queryAllByText(text).length);
  write("p", [lineOf("Steals", special), lineOf("Rebounds", special), boosted]);
  await show(aCard());
  expect(countTags()).toEqual([4, 1]);
  await act(async () => write("p", [boosted]));
  expect(countTags()).toEqual([0, 1]);
});

test("adding and removing a pick both close the card", async () => {
  const report = jest.spyOn(KivoAnalytics, "trackEvent");
  const press = async (name: string) => {
    await fireEvent.press(screen.getByRole("button", { name }));
    expect(screen.queryByText("Jo Doe")).toBeNull();
    await act(async () => useBetslipStore.getState().actions.setPendingValidation());
  };
  await show(aCard());
  await press("Less than 20.5 Points, J. Doe");
  expect(slip()).toEqual(["Points LESS"]);
  expect(report).toHaveBeenCalledWith("add_1st_pick", { location: "searchPage" });

  await show(aCard());
  expect(screen.getAllByRole("button", { selected: true })).toHaveLength(1);
  await press("More than 20.5 Rebounds, J. Doe");
  expect(slip()).toEqual(["Rebounds MORE"]);

  await show(aCard());
  await press("More than 20.5 Rebounds, J. Doe");
  expect(slip()).toEqual([]);
});
