import { act, fireEvent, screen } from "@testing-library/react-native";
import KivoAnalytics from "../../foundation/analytics/KivoAnalytics";
import { queryClient } from "../../foundation/rest/queryClient";
import { renderInApp } from "../../frame/renderInApp";
import { holdRequests, settle } from "../../session/fixtures/requests";
import { useGlobalState } from "../entryRules/entryRules";
import type { EventV2, Projection } from "../events/events";
import type { PlayerCardData } from "../events/playerDetails";
import { usePlayerPropsStore } from "../lines/playerProps";
import { useBetslipStore } from "../slip/pickSlipStore";
import { showPlayerCard } from "./playerCard";

holdRequests();
// The cache's timers would keep the process alive for minutes.
afterAll(() => queryClient.clear());

const aLine = (key: string, line: Partial<Projection> = {}) =>
  ({
    key,
    name: key,
    label: key,
    marketId: key,
    type: "REGULAR",
    value: 20.5,
    marketStatus: "OPENED",
    allowedOptions: [{ outcome: "MORE" }, { outcome: "LESS" }],
    ...line,
  }) as Projection;

const lines = [
  aLine("Rebounds", { order: 2 }),
  aLine("Points", { order: 1 }),
  aLine("Assists", { order: 3, marketStatus: "SUSPENDED" }),
  aLine("Steals", { order: 4, type: "SPECIAL", nonRegularValue: 15, nonRegularPercentage: -25 }),
];

const aCard = (event: Partial<EventV2> = {}) => {
  const player = { id: "p", firstName: "Jo", lastName: "Doe", league: "NBA", sport: "BASKETBALL", projections: lines };
  const game = {
    status: "SCHEDULED",
    __typename: "IndividualVersusEvent",
    id: "today",
    league: "NBA",
    date: "2030-01-01T18:00:00Z",
    ...event,
  };
  return { player, event: { ...game, players: [player] }, analyticsTag: "searchPage" } as unknown as PlayerCardData;
};

async function show(card: PlayerCardData) {
  await act(async () => {
    showPlayerCard(card);
    await settle();
  });
  await screen.findByText("Jo Doe");
}

const listed = () => screen.getAllByText(/^(Points|Rebounds|Assists|Steals)$/).map(({ props }) => props.children);
const slip = () => useBetslipStore.getState().betslip.map(({ projection, outcome }) => `${projection.key} ${outcome}`);

beforeEach(async () => {
  const rule = { id: "rule", gameMode: "PERFECT", maxNumberOfPicks: 6, minNumberOfPicks: 2, minNumberOfTeams: 2 };
  const maxNumberOfPicksForType = [{ type: "REGULAR", maxPicks: 6 }];
  useGlobalState.setState({ allEntryRules: [{ ...rule, maxNumberOfPicksForType }] as never });
  useBetslipStore.getState().actions.clearBetslip();
  usePlayerPropsStore.setState({ playerMarkets: { p: lines }, eventIds: { p: "today" } });
  await renderInApp(null);
});

test("the card follows its event's lines, and shows suspended ones only in a running game", async () => {
  await show(aCard());
  expect(listed()).toEqual(["Steals", "Points", "Rebounds"]);
  expect(screen.getAllByText("25% off")).toHaveLength(2); // the tag, and beside its line for screen readers
  await act(async () =>
    usePlayerPropsStore.getState().actions.updateStorePlayerProjections("p", [aLine("Points", { value: 30.5 })]),
  );
  expect([listed(), screen.getByText("30.5")]).toEqual([["Points"], expect.anything()]);

  await show(aCard({ id: "tomorrow" }));
  expect(listed()).toEqual(["Steals", "Points", "Rebounds"]);

  await show(aCard({ id: "tomorrow", status: "IN_PROGRESS" }));
  expect(listed()).toEqual(["Steals", "Points", "Rebounds", "Assists"]);
  expect(screen.getByText("Suspended")).toBeTruthy();
});

test("tags go with their lines, also where two say the same", async () => {
  const special = { type: "SPECIAL", nonRegularValue: 15, nonRegularPercentage: -25 } as const;
  const boosted = aLine("Points", { type: "BOOSTED" });
  const write = usePlayerPropsStore.getState().actions.updateStorePlayerProjections;
  const countTags = () => ["25% off", "Multiplier booster"].map((text) => screen.queryAllByText(text).length);
  write("p", [aLine("Steals", special), aLine("Rebounds", special), boosted]);
  await show(aCard());
  expect(countTags()).toEqual([4, 1]);
  await act(async () => write("p", [boosted]));
  expect(countTags()).toEqual([0, 1]);
});

test("a side goes into the slip and out again, and each time the card closes", async () => {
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
