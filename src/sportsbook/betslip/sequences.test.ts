import { queryClient } from "../../foundation/rest/queryClient";
import { happens, oneOf } from "../../foundation/testing/random";
import { repeatWithSeeds } from "../../foundation/testing/randomRuns";
import { AcceptMultiplierChanges, defaultUserSettings } from "../../session/account/userSettings";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";
import { useSbkBetSlipStore } from "./betSlipStore";
import { aSelection } from "./fixtures";
import type { generateBetsPayload } from "./placing/betsPayload";
import { getPricedSlip } from "./pricedSlip";
import type { PricedBet, PricedSlip } from "./pricedSlipTypes";
import { initialState, type SbkBetSlipState, type StakeConstraints } from "./slip";
import { stakeKeys } from "./stakeKeys";
import { BetTypes, betTypeOf } from "./vocabulary";

jest.mock("./placing/geoToken", () => ({ getGeoToken: async () => "proof" }));
jest.mock("../../session/location/locationAccuracy", () => ({ validateLocationAccuracy: async () => {} }));
jest.mock("../../session/account/refetchBalanceAndLimits", () => ({ refetchBalanceAndLimits() {} }));
jest.mock("../../foundation/money/outcomes", () => ({ markAcknowledged: async () => {}, isInFront: async () => {} }));
// Bad networks are covered by the tests of `moveMoney` itself.
jest.mock("../../foundation/money/moveMoney", () => ({
  findOutcome: async () => undefined,
  async moveMoney({ send }: { send: () => Promise<Record<string, object>> }) {
    try {
      const sent = Object.entries(await send()).map(([id, bet]) => [id, { ...bet, status: "CONFIRMED", globalId: id }]);
      return { status: "done", transactions: [Object.fromEntries(sent)] };
    } catch (refusal) {
      return { status: "refused", refusal, transactions: [] };
    }
  },
}));

type Sent = ReturnType<typeof generateBetsPayload>["bets"][number];
type Option = { id: string; eventId: string; marketId: string; odds: number; status: string; published: boolean };

/** The simulated service: its pricedSlip, and the bets that it has accepted. */
let options: Option[];
let oddsService: "fine" | "slow" | "failing";
let isFeedUp: boolean;
/** The factor by which same-game combinations pay less than others. */
let sameGameFactor: number;
let booked: Sent[];

const toCents = (dollars: number) => Math.round(Number((dollars * 100).toPrecision(15)));
const round = (odds: number) => Math.round(Number(`${odds}e2`)) / 100;
const isOffered = ({ status, published }: Option) => status === "OPENED" && published;
const optionOf = (id: string) => options.find((option) => option.id === id) as Option;

/** Returns the common odds of options of one event. Options of the same market exclude each other. */
function priceOf(ids: readonly string[]) {
  const [first, ...others] = ids.map(optionOf);
  if (!first || !others.length) return first?.odds;
  const hasConflict = new Set(ids.map((id) => optionOf(id).marketId)).size < ids.length;
  return hasConflict
    ? undefined
    : round(others.reduce((odds, option) => odds * option.odds, sameGameFactor * first.odds));
}

const refuse = (code: string) => Response.json({ message: code, error_codes: [code] }, { status: 422 });

/** Whether balances and limits cover these stakes. */
function covers(bets: { stake: number; isKivoBucks: boolean }[]) {
  const { walletCashBalance, walletKivoBucksBalance, limits } = constraints;
  const limitOf = (wanted: string) => limits.find(({ type }) => type === wanted)?.amount || 999;
  const stakes = bets.map(({ stake }) => stake);
  const totalOf = (isFree: boolean) =>
    bets.reduce((total, { stake, isKivoBucks }) => total + (isKivoBucks === isFree ? stake : 0), 0);
  return (
    totalOf(false) <= walletCashBalance &&
    totalOf(true) <= walletKivoBucksBalance &&
    Math.max(...stakes) <= limitOf("SINGLE_WAGER") &&
    Math.min(...stakes) >= 1 &&
    totalOf(false) + totalOf(true) <= limitOf("WAGER")
  );
}

/** Accepts bets on open options at the current price, or at one that the user's setting accepts. */
function book(bets: Sent[]) {
  const stakes = bets.map(({ stake_per_line, use_free_money }) => ({
    stake: stake_per_line,
    isKivoBucks: use_free_money,
  }));
  if (!covers(stakes)) return refuse("too much");
  const { accept_multiplier_changes: accepted } = settings;
  const isAcceptable = (requested: number, offered?: number) =>
    requested === offered || (!!offered && (accepted === "ALL" || (accepted === "HIGHER" && offered > requested)));
  for (const { selections } of bets) {
    const parts = selections.flatMap(({ parts }) => parts);
    for (const { odds, fixture_id } of parts) {
      const ids = parts.filter((part) => part.fixture_id === fixture_id).map((part) => part.winner_id);
      if (!isAcceptable(odds, priceOf(ids))) return refuse("odds moved");
    }
    if (!parts.every(({ winner_id }) => isOffered(optionOf(winner_id)))) return refuse("closed");
  }
  booked = bets;
  return Response.json({ data: bets.map((_, index) => ({ id: `P${index}` })) });
}

globalThis.fetch = (async (address: string, { body }: RequestInit) => {
  const request = JSON.parse(String(body));
  if (address.endsWith("/auth/bet")) return book(request.bets);
  const odds = priceOf(request.bets.map((bet: { side_bet_option_id: string }) => bet.side_bet_option_id));
  if (oddsService === "failing") return refuse("sgp_temporarily_unavailable");
  // Takes longer than the other bets wait, and the price may change before the response.
  if (oddsService === "slow") await new Promise((resolve) => setTimeout(resolve, 4000));
  return odds ? Response.json({ data: { odds } }) : refuse("conflicting_selections");
}) as never;

const getSlip = useSbkBetSlipStore.getState;
const { actions } = getSlip();
let settings = defaultUserSettings;
let constraints: StakeConstraints;

const passTime = (milliseconds: number) => jest.advanceTimersByTimeAsync(milliseconds);

/** Sends changes to the slip, unless the feed is down. */
function push(...moved: Option[]) {
  if (!isFeedUp) return;
  actions.handleOddsUpdateMessages(moved);
  if (!getSlip().closedSelections.length) return;
  actions.removeClosedSelections();
  actions.clearClosedSelections();
}

function pushGroupPrice(updateEventId: string) {
  if (isFeedUp) void actions.updateSgpOdds({ updateEventId, forceUpdate: true });
}

function change(option: Option, changes: Partial<Option>) {
  Object.assign(option, changes);
  push(option);
  if (changes.odds) pushGroupPrice(option.eventId);
}

/** Does the same as the slip's screen when it opens. */
function openSlip() {
  actions.updateStakeConstraints(constraints);
  actions.updateUserSettings(settings);
  push(...options);
  void actions.updateSgpOdds();
  actions.prefetchSgpOdds();
}

const anOdds = () => oneOf([1.2, 1.35, 1.5, 1.7, 1.91, 2.25, 3.1, 4.4, 7.77]) ?? 2;
const anAmount = () => oneOf([1, 2.5, 4, 5, 10]) ?? 1;
const aSelectedId = () => oneOf(getSlip().selectionOrder);
const anOption = () => optionOf(aSelectedId() ?? "11");
/** Returns an option with common odds if there is one, preferably of another event than `beside`. */
function aGroupedOption(beside?: Option) {
  const legs = getPricedSlip(getSlip()).combo.legs.filter(({ isSameGame }) => isSameGame);
  const ofOthers = legs.filter(({ selection }) => selection.eventId !== beside?.eventId);
  const leg = oneOf(ofOthers) ?? oneOf(legs);
  return leg ? optionOf(leg.selection.id) : anOption();
}

/** Everything that the slip has shown since the user's last action. */
let shown: { since: number; pricedSlip: PricedSlip }[] = [];
let unchecked: typeof shown = [];
function recordOffer() {
  const snapshot = { since: performance.now(), pricedSlip: getPricedSlip(getSlip()) };
  shown.push(snapshot);
  unchecked.push(snapshot);
}

/** A press refers to what was shown this long ago, in ms. */
const REACTION_TIME = 300;
const readOffer = () =>
  (shown.filter(({ since }) => since <= performance.now() - REACTION_TIME).at(-1) ?? shown[0])?.pricedSlip ??
  getPricedSlip(getSlip());

/** A price counts as read after this time, in ms. */
const READING_TIME = 400;

/**
 * The lowest odds that the user can have agreed to, for each option and each group of an event. The first odds of a group count
 * once the user had time to read them.
 */
let agreed: Record<string, { odds: number; since: number }> = {};
const ALWAYS = Number.NEGATIVE_INFINITY;

/** Returns all prices on the slip, also of suspended options. */
const listPrices = ({ bets, placeableBets }: PricedSlip) =>
  Object.values(bets).flatMap((bet) =>
    (bet.isOpen || bet.betType === "SINGLE" ? bet.legs : []).map(({ selection, odds, isSameGame }) => {
      const together = bet.legs.filter((leg) => leg.selection.eventId === selection.eventId);
      const key = isSameGame ? together.map((leg) => leg.selection.id).join("+") : selection.id;
      return { key, odds, isSameGame, isPlaced: placeableBets.includes(bet) };
    }),
  );

/** Checks that bets can't be placed at lower odds than the agreed ones, and that a review is never empty. */
function checkOffers() {
  const isAllAccepted = settings.accept_multiplier_changes === "ALL";
  for (const { since, pricedSlip } of unchecked) {
    if (pricedSlip.action === "review") expect(pricedSlip.betsToReview).not.toEqual([]);
    const prices = listPrices(pricedSlip);
    const isRead = (key: string) => !!agreed[key] && since - agreed[key].since >= READING_TIME;
    const isShown = (key: string) => prices.some((price) => price.key === key);
    for (const key of Object.keys(agreed)) if (!isShown(key) && !isRead(key)) delete agreed[key];
    for (const { key, odds, isSameGame, isPlaced } of prices) {
      const known = agreed[key];
      if (!known || (!isRead(key) && known.odds !== odds)) agreed[key] = { odds, since: isSameGame ? since : ALWAYS };
      else if (odds < known.odds && isAllAccepted) agreed[key] = { odds, since: ALWAYS };
      else if (odds < known.odds && pricedSlip.action === "place" && isPlaced)
        expect([key, odds]).toEqual([key, known.odds]);
    }
  }
  unchecked = [];
  const isGone = (key: string) => key.split("+").some((id) => !getSlip().options[id]);
  for (const key of Object.keys(agreed)) if (isGone(key)) delete agreed[key];
}

/** Waits until the prices in the review stay the same, and accepts them. One may change just before the press. */
async function review() {
  let shownPrices: ReturnType<typeof listPrices>;
  do {
    shownPrices = listPrices(getPricedSlip(getSlip()));
    await passTime(500);
  } while (JSON.stringify(shownPrices) !== JSON.stringify(listPrices(getPricedSlip(getSlip()))));
  if (happens(0.3)) serverChanges.reprice();
  await passTime(60);
  checkOffers();
  actions.acceptAllOddsChanges();
  for (const { key, odds } of shownPrices) agreed[key] = { odds, since: ALWAYS };
  shown = shown.slice(-1);
  checkOffers();
}

/** The slip's focused tab. */
let tab: BetTypes;
function openTab(betType: BetTypes) {
  tab = betType;
  actions.showBets(betType);
}

/** Whether the bet's stake field is visible. Some bets show a notice instead. */
const isStakeVisible = ({ betType, isSuspended, legs, hasMaxOddsError }: PricedBet) =>
  betType === tab && (betType === BetTypes.Combo ? legs.length > 1 && !hasMaxOddsError : !isSuspended);

/** Taps the bet's stake field on its tab. Returns whether there is one. */
function tapStake(id: string) {
  openTab(betTypeOf(id));
  const bet = getPricedSlip(getSlip()).bets[id];
  if (!bet || !isStakeVisible(bet)) return false;
  actions.setShowKeyboard(false);
  actions.setEditingBet(id);
  actions.setShowKeyboard(true);
  return true;
}

/** Replaces the stake by typing. */
function typeStake(id: string, amount: number) {
  if (!tapStake(id)) return;
  for (const key of String(amount))
    if (key === ".") stakeKeys.onDecimalPress(key);
    else stakeKeys.onNumberPress(Number(key));
  expect(getSlip().bets[id]?.stake).toBe(amount);
}

let isChangingCurrency = false;
let faults: string[] = [];
/** Records a fault if the slip changes a stake's currency on its own, or can't be placed without giving a reason. */
function watch(state: SbkBetSlipState, before: SbkBetSlipState) {
  for (const { id, stake, isKivoBucks } of isChangingCurrency ? [] : Object.values(state.bets))
    if (stake && before.bets[id]?.stake && before.bets[id].isKivoBucks !== isKivoBucks) faults.push(`money of ${id}`);
  const { action, reason, stakedBets } = getPricedSlip(state);
  const isPriceMissing = state.isSgpFetching || stakedBets.some(({ legs, odds }) => legs.length > 1 && !odds);
  if (action === "nothing" && stakedBets.length && !reason && !isPriceMissing) faults.push("silence");
}

/** Changes by the service. */
const serverChanges = {
  reprice() {
    const option = anOption();
    for (let moves = oneOf([1, 2, 3]); moves > 0; moves--) change(option, { odds: anOdds() });
  },
  repriceGroups() {
    sameGameFactor = oneOf([0.8, 0.85, 0.9]);
    for (const { eventId } of options) pushGroupPrice(eventId);
  },
  suspend: () => change(anOption(), { status: "SUSPENDED" }),
  /** Changes the common odds of a group while one of its options is suspended, so that the slip misses it. */
  suspendForAMoment() {
    const option = aGroupedOption();
    change(option, { status: "SUSPENDED" });
    serverChanges.repriceGroups();
    change(option, { status: "OPENED" });
  },
  /** Changes the odds of one game while those of another are being fetched. */
  async moveWhileReading() {
    const one = aGroupedOption();
    const other = aGroupedOption(one);
    oddsService = "slow";
    change(one, { status: "SUSPENDED" });
    change(one, { status: "OPENED" });
    await passTime(oneOf([100, 3000]));
    oddsService = "fine";
    change(other, { odds: anOdds() });
  },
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
    oddsService = oneOf(["fine", "fine", "slow", "failing"] as const) ?? "fine";
  },
  changeConstraints() {
    const [walletCashBalance = 0, walletKivoBucksBalance = 0] = [oneOf([4, 50, 50, 50]), oneOf([0, 50])];
    constraints = {
      walletCashBalance,
      walletKivoBucksBalance,
      limits: [
        { type: "SINGLE_WAGER", duration: null, amount: oneOf([0, 0, 0, 3]) ?? 0, current_state: 0 },
        { type: "WAGER", duration: "DAY", amount: oneOf([0, 0, 0, 8]) ?? 0, current_state: 0 },
      ],
    };
    actions.updateStakeConstraints(constraints);
  },
};

/** Actions by the user. */
const userActions = {
  add() {
    const isNew = (option: Option) => isOffered(option) && !getSlip().options[option.id];
    // Often adds a second option of an event, because groups have common odds.
    const others = oneOf([0, 1, 1, 2]);
    const countBeside = ({ eventId }: Option) =>
      getSlip().selectionOrder.filter((id) => optionOf(id).eventId === eventId).length;
    const option =
      oneOf(options.filter((each) => isNew(each) && countBeside(each) === others)) ?? oneOf(options.filter(isNew));
    if (!option) return;
    const selection = aSelection({ ...option, is_sgp_enabled: option.eventId !== "3" });
    actions.addSelection(selection.option, selection.market, selection.event, () => {});
  },
  begin() {
    for (let more = oneOf([2, 3, 5, 5]); more > 0; more--) userActions.add();
    userActions.stakeCombo();
    if (happens(0.5)) userActions.stakeSingle();
  },
  remove: () => actions.removeSelection(aSelectedId() ?? ""),
  toggle() {
    const left = getSlip().selectionOrder.filter((id) => !getSlip().selections[id]?.isComboEnabled);
    actions.toggleComboSelectionStatus((happens(0.7) ? oneOf(left) : undefined) ?? aSelectedId() ?? "");
  },
  stakeSingle: () => typeStake(aSelectedId() ?? "", anAmount()),
  stakeCombo: () => typeStake("COMBO", anAmount()),
  turnTab() {
    openTab(tab === BetTypes.Combo ? BetTypes.Single : BetTypes.Combo);
    userActions.pressKey();
  },
  /** Presses a key without tapping a field first. It may only change a visible stake. */
  pressKey() {
    const { bets } = getSlip();
    stakeKeys.onNumberPress(oneOf([0, 5]));
    const changed = Object.values(getPricedSlip(getSlip()).bets).filter(
      ({ id, stake }) => stake !== (bets[id]?.stake ?? 0),
    );
    expect(changed.flatMap((bet) => (isStakeVisible(bet) ? [] : bet.id))).toEqual([]);
  },
  changeCurrency() {
    if (!tapStake(oneOf(getSlip().betOrder) ?? "")) return;
    isChangingCurrency = true;
    actions.toggleUseKivoBucks();
    isChangingCurrency = false;
    serverChanges.changeConstraints();
  },
  review,
  changeSettings() {
    settings = { ...settings, accept_multiplier_changes: oneOf(Object.values(AcceptMultiplierChanges)) ?? "NONE" };
    actions.updateUserSettings(settings);
  },
  restart() {
    const stored = partialize?.(getSlip());
    useSbkBetSlipStore.setState({ ...initialState, ...JSON.parse(JSON.stringify(stored)) });
    openTab(BetTypes.Combo);
    openSlip();
  },
};

/** Whether the user has to accept every price change. */
const mustAcceptChanges = () => settings.accept_multiplier_changes === "NONE";

/** `describeOffered` and `describeSent` return the same text if the request matches what the user saw. */
const describeOffered = ({ stake, isKivoBucks, legs }: PricedBet) =>
  [stake, isKivoBucks, ...legs.flatMap(({ selection, odds }) => [selection.id, mustAcceptChanges() && odds])].join();
const describeSent = ({ stake_per_line, use_free_money, selections }: Sent) => {
  const parts = selections.flatMap((selection) => selection.parts);
  return [
    stake_per_line,
    use_free_money,
    ...parts.flatMap((part) => [part.winner_id, mustAcceptChanges() && part.odds]),
  ].join();
};

/** Calculates the payout like the service, in cents. */
function calculatePayout({ selections, stake_per_line, use_free_money }: Sent) {
  const parts = selections.flatMap(({ parts }) => parts);
  const prices = [...new Map(parts.map(({ fixture_id, odds }) => [fixture_id, odds])).values()];
  const odds = round(prices.reduce((product, price) => product * price, 1));
  return toCents((toCents(stake_per_line) * (odds - (use_free_money ? 1 : 0))) / 100);
}

/** Returns the ids of the staked bets that the service would accept. */
function findPlaceable() {
  const { bets, selections, selectionOrder } = getSlip();
  const staked = Object.values(bets).flatMap(({ id, stake }) => (stake ? [id] : []));
  const combined = selectionOrder.filter((id) => selections[id]?.isComboEnabled && isOffered(optionOf(id)));
  const inEvent = (eventId: string) => combined.filter((id) => optionOf(id).eventId === eventId);
  const legs = combined.filter((id) => priceOf(inEvent(optionOf(id).eventId)));
  const events = [...new Set(legs.map((id) => optionOf(id).eventId))].map(inEvent);
  const odds = events.reduce((product, ids) => product * (priceOf(ids) ?? 0), 1);
  const isComboTaken = oddsService === "fine" && legs.length > 1 && odds < 290;
  return staked.filter((id) => (id === "COMBO" ? isComboTaken : isOffered(optionOf(id))));
}

/** Closes the sheet about placed bets, after changes behind it. Bets that weren't sent must stay on the slip. */
async function readBetPlaced() {
  for (const serverChange of ["reprice", "reopen", "repriceGroups"] as const) {
    if (happens(0.5)) serverChanges[serverChange]();
    await passTime(oneOf([0, 500]));
  }
  if (happens(0.3)) actions.toggleKeepSelectionsInBetSlip();
  checkOffers();
  actions.clearBetSlipKeepSelections();
  shown = [];
  openSlip();
}

/** Presses the button, and checks that the request matches what the user could read. Returns the outcome. */
async function press() {
  booked = [];
  const seenOffer = readOffer();
  const payouts = getPricedSlip(getSlip()).placeableBets.map(({ payout }) => toCents(payout));
  const staked = getPricedSlip(getSlip()).stakedBets.map(({ id }) => id);
  const outcomes: string[] = [];
  void actions.placeBets("42", {
    onError: (error) => outcomes.push((error as Error).message),
    onComplete: (isPlaced) => outcomes.push(isPlaced ? "placed" : "rejected"),
  });
  const isSent = getSlip().betSubmissionStatus === "SUBMITTING";
  await passTime(0);
  if (isSent) expect(outcomes).toHaveLength(1);
  if (outcomes[0] === "placed") {
    expect(booked.map(describeSent)).toEqual(seenOffer.placeableBets.map(describeOffered));
    expect(booked.map(calculatePayout)).toEqual(payouts);
    const sent = seenOffer.placeableBets.map(({ id }) => id);
    await readBetPlaced();
    expect(getPricedSlip(getSlip()).stakedBets.map(({ id }) => id)).toEqual(staked.filter((id) => !sent.includes(id)));
  }
  return outcomes[0];
}

/** Removes the stakes that the slip names as wrong, until the service would accept the rest. */
function correctStakes() {
  for (;;) {
    const { action, reason, placeableBets, bets } = getPricedSlip(getSlip());
    if (covers([...placeableBets])) return;
    expect(action).not.toBe("place");
    const named = bets[reason?.betId ?? ""];
    if (named) expect(covers([named])).toBe(false);
    typeStake((named ?? placeableBets.at(-1))?.id ?? "", 0);
    shown = shown.slice(-1);
  }
}

/** Accepts price changes. That may make a bet placeable whose stake is too high together with the others. */
async function settle() {
  for (correctStakes(); getPricedSlip(getSlip()).action === "review"; correctStakes()) await review();
}

/** Waits, and checks that the user can place all bets that the service would accept, if necessary after a review. */
async function checkCanBePlaced(log: string[]) {
  if (happens(0.5)) oddsService = "fine";
  await passTime(oddsService === "fine" ? 8000 : 2500);
  await settle();
  const placeable = findPlaceable();
  const { stakedBets, placeableBets, action } = getPricedSlip(getSlip());
  if (!isFeedUp || !placeable.length) return;
  expect(placeableBets.map(({ id }) => id)).toEqual(expect.arrayContaining(placeable));
  expect(action).toBe("place");
  // The same-game odds may be on their way or outdated.
  if (oddsService !== "fine" && stakedBets.some(({ legs }) => legs.some(({ isSameGame }) => isSameGame))) return;
  let outcome: string | undefined;
  for (let presses = 0; !outcome && presses < 3; presses++) {
    await settle();
    // A change just before the press would block it.
    await passTime(500);
    outcome = await press();
  }
  log.push(`${placeable}: ${outcome}`);
  expect(outcome).toBe("placed");
}

const keysOf = <Of extends object>(record: Of) => Object.keys(record) as (keyof Of)[];

/** Returns the step that makes the slip placeable again, if it isn't. Faults rarely show on other slips. */
function findRepair() {
  const { selectionOrder, selections, bets } = getSlip();
  if (!isFeedUp) return "regainFeed";
  if (!Object.values(bets).some(({ stake }) => stake)) return "begin";
  return selectionOrder.some((id) => !selections[id]?.isComboEnabled) ? "toggle" : undefined;
}

/** The changes that reveal faults most often. */
const revealingChanges = [
  "repriceGroups",
  "reprice",
  "suspend",
  "suspendForAMoment",
  "moveWhileReading",
  "reopen",
  "changeBuilder",
] as const;

const { partialize } = useSbkBetSlipStore.persist.getOptions();
const storage = { getItem: () => null, setItem() {}, removeItem() {} };
useSbkBetSlipStore.persist.setOptions({ storage, partialize: () => ({}) });

beforeEach(() => {
  jest.useFakeTimers();
  const productConfig = { settings: { sgp_enabled: true } };
  useJurisdictionStore.setState({ jurisdictionSettings: { productConfig } as never });
  useSbkBetSlipStore.subscribe(recordOffer);
  useSbkBetSlipStore.subscribe(watch);
});
afterEach(() => {
  queryClient.clear();
  jest.useRealTimers();
});

test("after any sequence of user actions and server changes, the slip can be placed, and its button does what its label says", async () => {
  await repeatWithSeeds(50, async (log) => {
    queryClient.clear();
    actions.forgetBetSlip();
    [agreed, shown, unchecked] = [{}, [], []];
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
    [oddsService, isFeedUp, sameGameFactor] = [oneOf(["fine", "fine", "slow"]), true, 0.85];
    settings = {
      ...defaultUserSettings,
      accept_multiplier_changes: oneOf(["NONE", "NONE", "HIGHER", "HIGHER", "ALL"]),
    };
    constraints = { walletCashBalance: 50, walletKivoBucksBalance: 50, limits: [] };
    [tab, faults] = [BetTypes.Combo, []];
    openSlip();
    for (let step = 0; step < 20; step++) {
      const serverChange = happens(0.6) ? oneOf(revealingChanges) : oneOf(keysOf(serverChanges));
      const repair = happens(0.8) ? findRepair() : undefined;
      const name = repair ?? (happens(0.4) ? oneOf(keysOf(userActions)) : serverChange);
      log.push(name);
      await { ...userActions, ...serverChanges }[name]();
      if (name in userActions) shown = shown.slice(-1);
      checkOffers();
      await passTime(oneOf([0, 100, 500, 2000]));
      const next = oneOf(["press", name in serverChanges ? "press" : "", "find way on", "", ""]);
      if (next === "press") log.push(`pressed: ${await press()}`);
      if (next === "find way on") await checkCanBePlaced(log);
      if (getPricedSlip(getSlip()).action === "review" && happens(0.5)) await review();
      checkOffers();
      expect(faults).toEqual([]);
    }
  });
});
