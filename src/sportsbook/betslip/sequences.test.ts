import { queryClient } from "../../foundation/rest/queryClient";
import { happens, oneOf } from "../../foundation/testing/chance";
import { tellStories } from "../../foundation/testing/stories";
import { AcceptMultiplierChanges, defaultUserSettings } from "../../session/account/userSettings";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";
import { useSbkBetSlipStore } from "./betSlipStore";
import { aSelection } from "./fixtures";
import { getOffer, type OfferedBet } from "./offer";
import type { generateBetsPayload } from "./placing/betsPayload";
import { initialState, type Means } from "./slip";

jest.mock("./placing/geoToken", () => ({ getGeoToken: async () => "proof" }));
jest.mock("../../session/location/locationAccuracy", () => ({ validateLocationAccuracy: async () => {} }));
jest.mock("../../session/account/readMoneyAgain", () => ({ readMoneyAgain() {} }));
jest.mock("../../foundation/money/telling", () => ({ noteHeard: async () => {}, isInFront: async () => {} }));
// Its own tests show what a bad network does.
jest.mock("../../foundation/money/moveMoney", () => ({
  findEnd: async () => undefined,
  async moveMoney({ send }: { send: () => Promise<Record<string, object>> }) {
    try {
      const sent = Object.entries(await send()).map(([id, bet]) => [id, { ...bet, status: "CONFIRMED", globalId: id }]);
      return { is: "done", effects: [Object.fromEntries(sent)] };
    } catch (refusal) {
      return { is: "refused", refusal, effects: [] };
    }
  },
}));

type Sent = ReturnType<typeof generateBetsPayload>["bets"][number];
type Option = { id: string; eventId: string; marketId: string; odds: number; status: string; published: boolean };

/** The service: what it offers, and the bets that it has taken. */
let options: Option[];
let builder: "fine" | "slow" | "failing";
let isFeedUp: boolean;
/** Several things that happen in one game pay less than they would in several. */
let related: number;
let booked: Sent[];

const toCents = (dollars: number) => Math.round(Number((dollars * 100).toPrecision(15)));
const round = (odds: number) => Math.round(Number(`${odds}e2`)) / 100;
const isOffered = ({ status, published }: Option) => status === "OPENED" && published;
const optionOf = (id: string) => options.find((option) => option.id === id) as Option;

/** What options of one event pay together. Of one market only one can win. */
function priceOf(ids: readonly string[]) {
  const [first, ...others] = ids.map(optionOf);
  if (!first || !others.length) return first?.odds;
  const hasConflict = new Set(ids.map((id) => optionOf(id).marketId)).size < ids.length;
  return hasConflict ? undefined : round(others.reduce((odds, option) => odds * option.odds, related * first.odds));
}

const refuse = (code: string) => Response.json({ message: code, error_codes: [code] }, { status: 422 });

/** Whether balances and limits cover these stakes. */
function covers(bets: { stake: number; isKivoBucks: boolean }[]) {
  const { walletCashBalance, walletKivoBucksBalance, singleWagers, wagers } = means;
  const stakes = bets.map(({ stake }) => stake);
  const totalOf = (isFree: boolean) =>
    bets.reduce((total, { stake, isKivoBucks }) => total + (isKivoBucks === isFree ? stake : 0), 0);
  return (
    totalOf(false) <= walletCashBalance &&
    totalOf(true) <= walletKivoBucksBalance &&
    Math.max(...stakes) <= (singleWagers[0]?.amount || 999) &&
    totalOf(false) + totalOf(true) <= (wagers[0]?.amount || 999)
  );
}

/** Takes bets on what is open, at the price of now or one that the user takes without a question. */
function book(bets: Sent[]) {
  const asked = bets.map(({ stake_per_line, use_free_money }) => ({
    stake: stake_per_line,
    isKivoBucks: use_free_money,
  }));
  if (!covers(asked)) return refuse("too much");
  const { accept_multiplier_changes: accepted } = settings;
  const takes = (asked: number, offered?: number) =>
    asked === offered || (!!offered && (accepted === "ALL" || (accepted === "HIGHER" && offered > asked)));
  for (const { selections } of bets) {
    const parts = selections.flatMap(({ parts }) => parts);
    for (const { odds, fixture_id } of parts) {
      const ids = parts.filter((part) => part.fixture_id === fixture_id).map((part) => part.winner_id);
      if (!takes(odds, priceOf(ids))) return refuse("odds moved");
    }
    if (!parts.every(({ winner_id }) => isOffered(optionOf(winner_id)))) return refuse("closed");
  }
  booked = bets;
  return Response.json({ data: bets.map((_, index) => ({ id: `P${index}` })) });
}

globalThis.fetch = (async (address: string, { body }: RequestInit) => {
  const asked = JSON.parse(String(body));
  if (address.endsWith("/auth/bet")) return book(asked.bets);
  if (builder === "slow") await new Promise((resolve) => setTimeout(resolve, 5000));
  if (builder === "failing") return refuse("sgp_temporarily_unavailable");
  const odds = priceOf(asked.bets.map((bet: { side_bet_option_id: string }) => bet.side_bet_option_id));
  return odds ? Response.json({ data: { odds } }) : refuse("conflicting_selections");
}) as never;

const now = useSbkBetSlipStore.getState;
const { actions } = now();
let settings = defaultUserSettings;
let means: Means;

const passTime = (milliseconds: number) => jest.advanceTimersByTimeAsync(milliseconds);

/** What moves in the service reaches the slip, unless nothing is told at all. */
function push(...moved: Option[]) {
  if (!isFeedUp) return;
  actions.handleOddsUpdateMessages(moved);
  if (!now().closedSelections.length) return;
  actions.removeClosedSelections();
  actions.clearClosedSelections();
}

function tellGroupPrice(updateEventId: string) {
  const refresh = { forceUpdate: true, shouldHandleOddsChangeFlow: true, isWebsocketUpdate: true };
  if (isFeedUp) void actions.updateSgpOdds({ ...refresh, updateEventId });
}

function change(option: Option, changes: Partial<Option>) {
  Object.assign(option, changes);
  push(option);
  if (changes.odds) tellGroupPrice(option.eventId);
}

/** What the slip's screen does when it opens. */
function openSlip() {
  actions.updateMeans(means);
  actions.updateUserSettings(settings);
  push(...options);
  void actions.updateSgpOdds({ shouldHandleOddsChangeFlow: true });
}

const anOdds = () => oneOf([1.2, 1.35, 1.5, 1.7, 1.91, 2.25, 3.1, 4.4, 7.77]) ?? 2;
const anAmount = () => oneOf([1, 2.5, 4, 5, 10]) ?? 1;
const onSlip = () => oneOf(now().selectionOrder);
const anOption = () => optionOf(onSlip() ?? "11");

/** The lowest price of each option that the user can have agreed to. */
let agreed: Record<string, number> = {};

function readPrices() {
  const isAllAccepted = settings.accept_multiplier_changes === "ALL";
  agreed = Object.fromEntries(
    Object.values(now().options).map(({ id, odds }) => [
      id,
      isAllAccepted ? Math.min(odds, agreed[id] ?? odds) : (agreed[id] ?? odds),
    ]),
  );
}

function acceptPrices() {
  actions.acceptAllOddsChanges();
  agreed = {};
}

/** Nothing is placed at a price that the user hasn't agreed to, and there is always something to review. */
function checkReview() {
  const { action, placed, toReview } = getOffer(now());
  if (action === "review") expect(toReview).not.toEqual([]);
  if (action !== "place") return;
  for (const { selection, odds, isSameGame } of placed.flatMap(({ legs }) => legs))
    if (!isSameGame) expect(odds).toBeGreaterThanOrEqual(agreed[selection.id] ?? 0);
}

/** What comes by itself. */
const happenings = {
  reprice() {
    const option = anOption();
    for (let moves = oneOf([1, 2, 3]); moves > 0; moves--) change(option, { odds: anOdds() });
  },
  repriceGroups() {
    related = oneOf([0.8, 0.85, 0.9]);
    for (const { eventId } of options) tellGroupPrice(eventId);
  },
  suspend: () => change(anOption(), { status: "SUSPENDED" }),
  reopen() {
    for (const option of options) if (option.status !== "OPENED") change(option, { status: "OPENED" });
  },
  close() {
    const { marketId } = anOption();
    for (const option of options) if (option.marketId === marketId) option.published = false;
    push(...options);
  },
  loseFeed() {
    isFeedUp = false;
    actions.updateProducerStatus("DOWN");
  },
  regainFeed() {
    isFeedUp = true;
    actions.updateProducerStatus("UP");
    push(...options);
  },
  changeBuilder() {
    builder = oneOf(["fine", "fine", "slow", "failing"] as const) ?? "fine";
  },
  changeMeans() {
    const limit = (amount: number) => [{ amount, current_state: 0, duration: "DAY" as const }];
    const [walletCashBalance = 0, walletKivoBucksBalance = 0] = [oneOf([4, 50, 50]), oneOf([0, 50])];
    means = {
      walletCashBalance,
      walletKivoBucksBalance,
      singleWagers: limit(oneOf([0, 0, 3]) ?? 0),
      wagers: limit(oneOf([0, 0, 8]) ?? 0),
    };
    actions.updateMeans(means);
  },
};

/** What the user does to the slip. */
const deeds = {
  add() {
    const option = oneOf(options.filter(isOffered));
    if (!option || now().options[option.id]) return;
    const selection = aSelection({ ...option, is_sgp_enabled: option.eventId !== "3" });
    actions.addSelection(selection.option, selection.market, selection.event, () => {});
  },
  remove: () => actions.removeSelection(onSlip() ?? ""),
  toggle: () => actions.toggleComboSelectionStatus(onSlip() ?? ""),
  stakeSingle() {
    const id = onSlip();
    if (id) actions.updateStake(id, anAmount(), "", "SINGLE");
  },
  stakeCombo() {
    if (now().selectionOrder.length > 1) actions.updateStake("COMBO", anAmount(), "", "COMBO");
  },
  changeCurrency() {
    actions.setEditingBet(oneOf([...now().betOrder]) ?? null);
    actions.toggleUseKivoBucks();
    actions.setEditingBet(null);
  },
  accept: acceptPrices,
  changeSettings() {
    settings = { ...settings, accept_multiplier_changes: oneOf(Object.values(AcceptMultiplierChanges)) ?? "NONE" };
    actions.updateUserSettings(settings);
  },
  restart() {
    const stored = useSbkBetSlipStore.persist.getOptions().partialize?.(now());
    useSbkBetSlipStore.setState({ ...initialState, ...JSON.parse(JSON.stringify(stored)) });
    openSlip();
  },
};

/** The user wants to know of each new price. */
const isAsked = () => settings.accept_multiplier_changes === "NONE";

/** A bet as the user reads it, and as the service gets it. */
const read = ({ stake, isKivoBucks, legs }: OfferedBet) =>
  [stake, isKivoBucks, ...legs.flatMap(({ selection, odds }) => [selection.id, isAsked() && odds])].join();
const readSent = ({ stake_per_line, use_free_money, selections }: Sent) => {
  const parts = selections.flatMap((selection) => selection.parts);
  return [stake_per_line, use_free_money, ...parts.flatMap((part) => [part.winner_id, isAsked() && part.odds])].join();
};

/** In cents, as the service works it out. */
function paid({ selections, stake_per_line, use_free_money }: Sent) {
  const parts = selections.flatMap(({ parts }) => parts);
  const prices = [...new Map(parts.map(({ fixture_id, odds }) => [fixture_id, odds])).values()];
  const odds = round(prices.reduce((product, price) => product * price, 1));
  return toCents((toCents(stake_per_line) * (odds - (use_free_money ? 1 : 0))) / 100);
}

/** The bets that the service would take, as the user wants them. */
function findPlaceable() {
  const { bets, selections, selectionOrder } = now();
  const staked = Object.values(bets).flatMap(({ id, stake }) => (stake ? [id] : []));
  const combined = selectionOrder.filter((id) => selections[id]?.isComboEnabled && isOffered(optionOf(id)));
  const inEvent = (eventId: string) => combined.filter((id) => optionOf(id).eventId === eventId);
  const legs = combined.filter((id) => priceOf(inEvent(optionOf(id).eventId)));
  const events = [...new Set(legs.map((id) => optionOf(id).eventId))].map(inEvent);
  const odds = events.reduce((product, ids) => product * (priceOf(ids) ?? 0), 1);
  const isComboTaken = builder === "fine" && legs.length > 1 && odds < 290;
  return staked.filter((id) => (id === "COMBO" ? isComboTaken : isOffered(optionOf(id))));
}

/** Presses the button that showed this, and gives what came of it. */
async function press(shown: ReturnType<typeof getOffer>) {
  booked = [];
  const payouts = getOffer(now()).placed.map(({ payout }) => toCents(payout));
  const staked = getOffer(now()).staked.map(({ id }) => id);
  const told: string[] = [];
  void actions.placeBets("42", {
    onError: (error) => told.push((error as Error).message),
    onComplete: (isPlaced) => told.push(isPlaced ? "placed" : "rejected"),
  });
  const isSent = now().betSubmissionStatus === "SUBMITTING";
  await passTime(0);
  if (isSent) expect(told).toHaveLength(1);
  if (told[0] === "placed") {
    expect(booked.map(readSent)).toEqual(shown.placed.map(read));
    expect(booked.map(paid)).toEqual(payouts);
    const sent = shown.placed.map(({ id }) => id);
    actions.clearBetSlipKeepSelections();
    openSlip();
    expect(getOffer(now()).staked.map(({ id }) => id)).toEqual(staked.filter((id) => !sent.includes(id)));
  }
  return told[0];
}

/** A moment later, all that the service would take can be placed, if need be after a review. */
async function findWayOn(log: string[]) {
  await passTime(builder === "fine" ? 8000 : 2500);
  const placeable = findPlaceable();
  const { placed, action } = getOffer(now());
  if (!covers([...placed])) expect(action).not.toBe("place");
  if (!isFeedUp || !placeable.length || !covers([...placed])) return;
  expect(placed.map(({ id }) => id)).toEqual(expect.arrayContaining(placeable));
  if (action === "review") {
    acceptPrices();
  }
  expect(getOffer(now()).action).toBe("place");
  // Its price may have moved without any news of it.
  if (builder !== "fine" && placed.some(({ legs }) => legs.some(({ isSameGame }) => isSameGame))) return;
  let told: string | undefined;
  for (let presses = 0; told !== "placed" && presses < 3; presses++) {
    // What comes just before a press holds it back.
    await passTime(500);
    told = await press(getOffer(now()));
    if (told !== "odds moved") continue;
    // The price of a group may have moved while it wasn't in the combination. The refusal has it read again.
    actions.updateSgpOddsForAllEvents();
    await passTime(0);
    acceptPrices();
  }
  log.push(`${placeable}: ${told}`);
  expect(told).toBe("placed");
}

const keysOf = <Of extends object>(record: Of) => Object.keys(record) as (keyof Of)[];
const beginning = ["add", "add", "add", "stakeSingle", "stakeCombo"] as const;

useSbkBetSlipStore.persist.setOptions({ storage: { getItem: () => null, setItem() {}, removeItem() {} } });

beforeEach(() => {
  jest.useFakeTimers();
  const productConfig = { settings: { sgp_enabled: true } };
  useJurisdictionStore.setState({ jurisdictionSettings: { productConfig } as never });
});
afterEach(() => {
  queryClient.clear();
  jest.useRealTimers();
});

test("whatever happens to a slip, it can be placed, and its button does what it says", async () => {
  await tellStories(async (log) => {
    queryClient.clear();
    actions.forgetBetSlip();
    agreed = {};
    options = ["1", "2", "3"].flatMap((eventId) =>
      ["1", "2", "3", "4"].map((number) => ({
        id: `${eventId}${number}`,
        eventId,
        marketId: `${eventId}${Number(number) % 3}0`,
        odds: anOdds(),
        status: "OPENED",
        published: true,
      })),
    );
    [builder, isFeedUp, related] = [oneOf(["fine", "fine", "slow"]), true, 0.85];
    settings = { ...defaultUserSettings, accept_multiplier_changes: oneOf(["NONE", "HIGHER", "ALL"]) };
    means = { walletCashBalance: 50, walletKivoBucksBalance: 50, singleWagers: [], wagers: [] };
    openSlip();
    for (let step = 0; step < 20; step++) {
      const shown = getOffer(now());
      const isDeed = step < 8 || happens(0.4);
      const usual = happens(0.3) ? (["reprice"] as const) : keysOf(happenings);
      const name = oneOf(step < 8 ? beginning : isDeed ? keysOf(deeds) : usual);
      log.push(name);
      ({ ...deeds, ...happenings })[name]();
      readPrices();
      checkReview();
      if (!isDeed && happens(0.3)) {
        await passTime(oneOf([0, 100]));
        log.push(`pressed at once: ${await press(shown)}`);
      }
      if (happens(0.2)) await findWayOn(log);
      else await passTime(oneOf([0, 100, 500, 500]));
    }
  });
});
