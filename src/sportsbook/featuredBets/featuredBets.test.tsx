import { act, renderHook, screen, userEvent } from "@testing-library/react-native";
import { aBetEvent, aFeaturedBet } from "../../../local-backend/world/sportsbook/records.ts";
import { queryClient, RestQueryClientProvider } from "../../foundation/rest/queryClient";
import { renderInApp } from "../../frame/renderInApp";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";
import { useEventDetailsCache } from "../../sports/live/useEventDetailsCache";
import { useSbkBetSlipStore } from "../betslip/betSlipStore";
import { aSlip } from "../betslip/fixtures";
import type { PlacedBetSelection } from "../betslip/placedBets";
import { readPrices } from "../betslip/price";
import { useMarketCacheStore } from "../markets/marketCache";
import { FeaturedBetCard } from "./FeaturedBetCard";
import { deriveHeaderInfoFromBet } from "./FeaturedBetCardHeader";
import { type FeaturedBet, getLegs, useFeaturedBets } from "./featuredBets";

const showCard = (bet: FeaturedBet) => renderInApp(<FeaturedBetCard featuredBet={bet} />);

/** The card's button, whose test id is really "testID". */
const button = () => screen.getByTestId("testID");
async function press() {
  await userEvent.setup({ advanceTimers: jest.advanceTimersByTime }).press(button());
}
const slip = () => useSbkBetSlipStore.getState();

beforeEach(() => {
  jest.useFakeTimers();
  useSbkBetSlipStore.setState(aSlip([{ id: "7", eventId: "700" }]));
  const products = [{ uid: "betting", settings: { sgp_enabled: true } }];
  useJurisdictionStore.setState({ jurisdictionSettings: { products } as never });
  globalThis.fetch = jest.fn(() => new Promise(() => {})) as never;
});
afterEach(async () => {
  await act(async () => useMarketCacheStore.getState().actions.clear());
  jest.useRealTimers();
});

/** One game with two legs. */
const oneGame = [aBetEvent("100", "PENDING", "PENDING")];

test.each<[bet: string, changes: Partial<FeaturedBet>, legCount: number, sgpOdds: number[]]>([
  ["a single", { bet_type: "SINGLE", events: [aBetEvent("100", "PENDING")] }, 1, []],
  ["a combination", {}, 2, []],
  [
    "a combination of one game",
    { bet_type: "SGP", events: oneGame, odds: { total_odds: 4.5, sgp_odds: { 100: 4.5 } } },
    2,
    [4.5],
  ],
  [
    "a combination of several legs in one game and another game",
    {
      bet_type: "SGP+",
      events: [...oneGame, aBetEvent("200", "PENDING")],
      odds: { total_odds: 9, sgp_odds: { 100: 4.5, 200: 2 } },
    },
    3,
    // The other game has only one leg, so it has no common odds.
    [4.5],
  ],
])(
  "%s can be added to the slip with all legs and its odds, and removed again",
  async (_, changes, legCount, sgpOdds) => {
    await showCard(aFeaturedBet(changes));
    await press();
    expect(slip().selectionOrder).toHaveLength(1 + legCount);
    expect(Object.values(readPrices(slip()).sgpOdds)).toEqual(sgpOdds);
    expect(button()).toBeSelected();
    await press();
    expect(slip().selectionOrder).toEqual(["7"]);
  },
);

test("a bet with too many legs for the slip isn't added", async () => {
  useSbkBetSlipStore.setState(aSlip(Array.from({ length: 19 }, (_, index) => ({ id: `${index + 500}` }))));
  await showCard(aFeaturedBet());
  await press();
  expect(screen.getByText("Your bet slip is maxed out")).toBeOnTheScreen();
  expect(slip().selectionOrder).toHaveLength(19);
});

async function pushOdds(leg: PlacedBetSelection | undefined, odds: number) {
  const { id = "" } = leg?.option ?? {};
  const update = { id, marketId: leg?.market.id ?? "", odds, status: "OPENED", isMainLine: true, published: true };
  await act(async () => {
    useMarketCacheStore.getState().actions.handleOddsUpdate([update as never]);
    jest.advanceTimersByTime(500);
  });
}

test("the card shows live prices, and adds them to the slip", async () => {
  const [changedLeg, otherLeg] = getLegs(aFeaturedBet());
  await showCard(aFeaturedBet());
  expect(button()).toHaveTextContent("4.00x");
  await pushOdds(changedLeg, 0); // unknown
  expect(button()).toHaveTextContent("4.00x");
  await pushOdds(changedLeg, 3);
  expect(button()).toHaveTextContent(`${(3 * (otherLeg?.odds ?? 0)).toFixed(2)}x`);
  await press();
  expect(slip().options[changedLeg?.option.id ?? ""]?.odds).toBe(3);
  expect(readPrices(slip()).oddsChanges).toEqual({});
});

test("the card keeps the bet's odds if those of several legs in one game are unknown", async () => {
  const bet = aFeaturedBet({ bet_type: "SGP", events: oneGame, odds: { total_odds: 4.5 } });
  await showCard(bet);
  await pushOdds(getLegs(bet)[0], 3);
  expect(button()).toHaveTextContent("4.50x");
});

test("a bet disappears at the end of its game, and the list is refetched", async () => {
  const single = (id: string) => aFeaturedBet({ id, events: [aBetEvent(id, "PENDING")] });
  const fetchMock = jest.fn(async () => Response.json({ data: [single("300"), single("400")] }));
  globalThis.fetch = fetchMock as never;
  const { result } = await renderHook(() => useFeaturedBets().data.map(({ id }) => id), {
    wrapper: RestQueryClientProvider,
  });
  await act(() => jest.advanceTimersByTimeAsync(1000));
  expect(result.current).toEqual(["300", "400"]);
  expect(fetchMock).toHaveBeenCalledTimes(1);
  const gameEnd = { id: "300", change_type: "ScoreboardUpdate", status: "FINISHED", sequence_number: 9 };
  await act(async () => useEventDetailsCache.getState().actions.handleMatchUpdate(gameEnd));
  await act(() => jest.advanceTimersByTimeAsync(1000));
  // The service still lists the bet.
  expect(result.current).toEqual(["400"]);
  expect(fetchMock).toHaveBeenCalledTimes(2);
  queryClient.clear();
});

test("a bet with a suspended leg can't be added", async () => {
  const [first, second] = aFeaturedBet().events;
  const legs = second?.selections.map((leg) => ({ ...leg, market: { ...leg.market, published: false } })) ?? [];
  await showCard(aFeaturedBet({ events: [first, { ...second, selections: legs }] as FeaturedBet["events"] }));
  await press();
  expect(screen.getByText("Suspended")).toBeOnTheScreen();
  expect(slip().selectionOrder).toEqual(["7"]);
});

test.each<[texts: string, details: object, header: object]>([
  ["a name", {}, { title: "Upset" }],
  ["a name and a presenter", { display_name: "Sam" }, { title: "Upset", subHeading: "Sam" }],
  [
    "all texts and a picture",
    { display_name: "Sam", description: "Why", header_image: "a.png" },
    { title: "Upset", subHeading: "Sam", image: "a.png", description: "Why" },
  ],
  [
    "a presenter and a description",
    { bet_name: "", display_name: "Sam", description: "Why" },
    { title: "Sam", subHeading: "Why", image: "" },
  ],
  ["a name and a description", { description: "Why" }, { title: "Upset", subHeading: "Why", image: "" }],
])("the card's header for a bet with %s", (_, details, header) => {
  const { featured_bet_details } = aFeaturedBet();
  const bet = aFeaturedBet({ featured_bet_details: { ...featured_bet_details, ...details } });
  expect(deriveHeaderInfoFromBet(bet)).toEqual(header);
});
