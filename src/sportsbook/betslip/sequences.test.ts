import { queryClient } from "../../foundation/rest/queryClient";
import { happens, oneOf } from "../../foundation/testing/random";
import { repeatWithSeeds } from "../../foundation/testing/randomRuns";
import { AcceptMultiplierChanges, defaultUserSettings } from "../../session/account/userSettings";
import { useJurisdictionStore } from "../../session/state/jurisdictionStore";
import { useSbkBetSlipStore } from "./betSlipStore";
import { aSelection } from "./fixtures";
import { getOffer } from "./offer";
import type { Offer, OfferedBet } from "./offerTypes";
import type { generateBetsPayload } from "./placing/betsPayload";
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
      return { is: "done", effects: [Object.fromEntries(sent)] };
    } catch (refusal) {
      return { is: "refused", refusal, effects: [] };
    }
  },
}));

type Sent = ReturnType<typeof generateBetsPayload>["bets"][number];
type Option = { id: string; eventId: string; marketId: string; odds: number; status: string; published: boolean };

/** The simulated service: its offer, and the bets that it has accepted. */
let options: Option[];
let builder: "fine" | "slow" | "failing";
let isFeedUp: boolean;
/** The factor by which same-game combinations pay less than others. */
let related: number;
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
  return hasConflict ? undefined : round(others.reduce((odds, option) => odds * option.odds, related * first.odds));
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
  const odds = priceOf(asked.bets.map((bet: { side_bet_option_id: string }) => bet.side_bet_option_id));
  if (builder === "failing") return refuse("sgp_temporarily_unavailable");
  // Longer than the other bets wait, and the price may change meanwhile.
  if (builder === "slow") await new Promise((resolve) => setTimeout(resolve, 4000));
  return odds ? Response.json({ data: { odds } }) : refuse("conflicting_selections");
}) as never;

const now = useSbkBetSlipStore.getState;
const { actions } = now();
let settings = defaultUserSettings;
let constraints: StakeConstraints;

const passTime = (milliseconds: number) => jest.advanceTimersByTimeAsync(milliseconds);

/** Sends changes to the slip, unless the feed is down. */
function push(...moved: Option[]) {
  if (!isFeedUp) return;
  actions.handleOddsUpdateMessages(moved);
  if (!now().closedSelections.length) return;
  actions.removeClosedSelections();
  actions.clearClosedSelections();
}

function tellGroupPrice(updateEventId: string) {
  if (isFeedUp) void actions.updateSgpOdds({ updateEventId, forceUpdate: true });
}

function change(option: Option, changes: Partial<Option>) {
  Object.assign(option, changes);
  push(option);
  if (changes.odds) tellGroupPrice(option.eventId);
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
const onSlip = () => oneOf(now().selectionOrder);
const anOption = () => optionOf(onSlip() ?? "11");
/** Returns an option with common odds if there is one, preferably of another event than `beside`. */
function aGroupedOption(beside?: Option) {
  const legs = getOffer(now()).combo.legs.filter(({ isSameGame }) => isSameGame);
  const ofOthers = legs.filter(({ selection }) => selection.eventId !== beside?.eventId);
  const leg = oneOf(ofOthers) ?? oneOf(legs);
  return leg ? optionOf(leg.selection.id) : anOption();
}

/** Everything that the slip has shown since the user's last action. */
let shown: { since: number; offer: Offer }[] = [];
let unchecked: typeof shown = [];
function look() {
  const sight = { since: performance.now(), offer: getOffer(now()) };
  shown.push(sight);
  unchecked.push(sight);
}

/** A press refers to what was shown this long ago, in ms. */
const REACTION_TIME = 300;
const readOffer = () =>
  (shown.filter(({ since }) => since <= performance.now() - REACTION_TIME).at(-1) ?? shown[0])?.offer ??
  getOffer(now());

/** A price counts as read after this time, in ms. */
const READING_TIME = 400;

/**
 * The lowest odds that the user can have agreed to, for each option and each group of an event. The first odds of a group count
 * once the user had time to read them.
 */
let agreed: Record<string, { odds: number; since: number }> = {};
const ALWAYS = Number.NEGATIVE_INFINITY;

/** Returns all prices on the slip, also of suspended options. */
const listPrices = ({ bets, placed }: Offer) =>
  Object.values(bets).flatMap((bet) =>
    (bet.isOpen || bet.betType === "SINGLE" ? bet.legs : []).map(({ selection, odds, isSameGame }) => {
      const together = bet.legs.filter((leg) => leg.selection.eventId === selection.eventId);
      const key = isSameGame ? together.map((leg) => leg.selection.id).join("+") : selection.id;
      return { key, odds, isSameGame, isPlaced: placed.includes(bet) };
    }),
  );

/** Checks that bets can't be placed at lower odds than the agreed ones, and that a review is never empty. */
function checkOffers() {
  const isAllAccepted = settings.accept_multiplier_changes === "ALL";
  for (const { since, offer } of unchecked) {
    if (offer.action === "review") expect(offer.toReview).not.toEqual([]);
    const prices = listPrices(offer);
    const isRead = (key: string) => !!agreed[key] && since - agreed[key].since >= READING_TIME;
    const isShown = (key: string) => prices.some((price) => price.key === key);
    for (const key of Object.keys(agreed)) if (!isShown(key) && !isRead(key)) delete agreed[key];
    for (const { key, odds, isSameGame, isPlaced } of prices) {
      const known = agreed[key];
      if (!known || (!isRead(key) && known.odds !== odds)) agreed[key] = { odds, since: isSameGame ? since : ALWAYS };
      else if (odds < known.odds && isAllAccepted) agreed[key] = { odds, since: ALWAYS };
      else if (odds < known.odds && offer.action === "place" && isPlaced)
        expect([key, odds]).toEqual([key, known.odds]);
    }
  }
  unchecked = [];
  const isGone = (key: string) => key.split("+").some((id) => !now().options[id]);
  for (const key of Object.keys(agreed)) if (isGone(key)) delete agreed[key];
}

/** Waits until the prices in the review stay the same, and accepts them. One may change just before the press. */
async function review() {
  let read: ReturnType<typeof listPrices>;
  do {
    read = listPrices(getOffer(now()));
    await passTime(500);
  } while (JSON.stringify(read) !== JSON.stringify(listPrices(getOffer(now()))));
  if (happens(0.3)) serverChanges.reprice();
  await passTime(60);
  checkOffers();
  actions.acceptAllOddsChanges();
  for (const { key, odds } of read) agreed[key] = { odds, since: ALWAYS };
  shown = shown.slice(-1);
  checkOffers();
}

/** The slip's focused tab. */
let tab: BetTypes;
function turnTo(betType: BetTypes) {
  tab = betType;
  actions.showBets(betType);
}

/** Whether the bet's stake field is visible. Some bets show a notice instead. */
const isInSight = ({ betType, isSuspended, legs, hasMaxOddsError }: OfferedBet) =>
  betType === tab && (betType === BetTypes.Combo ? legs.length > 1 && !hasMaxOddsError : !isSuspended);

/** Taps the bet's stake field on its tab. Returns whether there is one. */
function tapStake(id: string) {
  turnTo(betTypeOf(id));
  const bet = getOffer(now()).bets[id];
  if (!bet || !isInSight(bet)) return false;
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
  expect(now().bets[id]?.stake).toBe(amount);
}

let isChoosingMoney = false;
let wrongs: string[] = [];
/** Records when the slip changes a stake's currency without the user, or can't be placed and gives no reason. */
function watch(state: SbkBetSlipState, before: SbkBetSlipState) {
  for (const { id, stake, isKivoBucks } of isChoosingMoney ? [] : Object.values(state.bets))
    if (stake && before.bets[id]?.stake && before.bets[id].isKivoBucks !== isKivoBucks) wrongs.push(`money of ${id}`);
  const { action, reason, staked } = getOffer(state);
  const isPriceMissing = state.isSgpFetching || staked.some(({ legs, odds }) => legs.length > 1 && !odds);
  if (action === "nothing" && staked.length && !reason && !isPriceMissing) wrongs.push("silence");
}

/** Changes by the service. */
const serverChanges = {
  reprice() {
    const option = anOption();
    for (let moves = oneOf([1, 2, 3]); moves > 0; moves--) change(option, { odds: anOdds() });
  },
  repriceGroups() {
    related = oneOf([0.8, 0.85, 0.9]);
    for (const { eventId } of options) tellGroupPrice(eventId);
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
    builder = "slow";
    change(one, { status: "SUSPENDED" });
    change(one, { status: "OPENED" });
    await passTime(oneOf([100, 3000]));
    builder = "fine";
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
    builder = oneOf(["fine", "fine", "slow", "failing"] as const) ?? "fine";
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
    const isNew = (option: Option) => isOffered(option) && !now().options[option.id];
    // Often adds a second option of an event, because groups have common odds.
    const others = oneOf([0, 1, 1, 2]);
    const countBeside = ({ eventId }: Option) =>
      now().selectionOrder.filter((id) => optionOf(id).eventId === eventId).length;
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
  remove: () => actions.removeSelection(onSlip() ?? ""),
  toggle() {
    const left = now().selectionOrder.filter((id) => !now().selections[id]?.isComboEnabled);
    actions.toggleComboSelectionStatus((happens(0.7) ? oneOf(left) : undefined) ?? onSlip() ?? "");
  },
  stakeSingle: () => typeStake(onSlip() ?? "", anAmount()),
  stakeCombo: () => typeStake("COMBO", anAmount()),
  turnTab() {
    turnTo(tab === BetTypes.Combo ? BetTypes.Single : BetTypes.Combo);
    userActions.pressKey();
  },
  /** Presses a key without tapping a field first. It may only change a visible stake. */
  pressKey() {
    const { bets } = now();
    stakeKeys.onNumberPress(oneOf([0, 5]));
    const changed = Object.values(getOffer(now()).bets).filter(({ id, stake }) => stake !== (bets[id]?.stake ?? 0));
    expect(changed.flatMap((bet) => (isInSight(bet) ? [] : bet.id))).toEqual([]);
  },
  changeCurrency() {
    if (!tapStake(oneOf(now().betOrder) ?? "")) return;
    isChoosingMoney = true;
    actions.toggleUseKivoBucks();
    isChoosingMoney = false;
    serverChanges.changeConstraints();
  },
  review,
  changeSettings() {
    settings = { ...settings, accept_multiplier_changes: oneOf(Object.values(AcceptMultiplierChanges)) ?? "NONE" };
    actions.updateUserSettings(settings);
  },
  restart() {
    const stored = partialize?.(now());
    useSbkBetSlipStore.setState({ ...initialState, ...JSON.parse(JSON.stringify(stored)) });
    turnTo(BetTypes.Combo);
    openSlip();
  },
};

/** Whether the user has to accept every price change. */
const isAsked = () => settings.accept_multiplier_changes === "NONE";

/** Both return the same text if the request matches what the user saw. */
const read = ({ stake, isKivoBucks, legs }: OfferedBet) =>
  [stake, isKivoBucks, ...legs.flatMap(({ selection, odds }) => [selection.id, isAsked() && odds])].join();
const readSent = ({ stake_per_line, use_free_money, selections }: Sent) => {
  const parts = selections.flatMap((selection) => selection.parts);
  return [stake_per_line, use_free_money, ...parts.flatMap((part) => [part.winner_id, isAsked() && part.odds])].join();
};

/** Calculates the payout like the service, in cents. */
function paid({ selections, stake_per_line, use_free_money }: Sent) {
  const parts = selections.flatMap(({ parts }) => parts);
  const prices = [...new Map(parts.map(({ fixture_id, odds }) => [fixture_id, odds])).values()];
  const odds = round(prices.reduce((product, price) => product * price, 1));
  return toCents((toCents(stake_per_line) * (odds - (use_free_money ? 1 : 0))) / 100);
}

/** Returns the ids of the staked bets that the service would accept. */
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

/** Closes the sheet about placed bets, after changes behind it. Bets that weren't sent must stay on the slip. */
async function readBetPlaced() {
  for (const happening of ["reprice", "reopen", "repriceGroups"] as const) {
    if (happens(0.5)) serverChanges[happening]();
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
  const meant = readOffer();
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
    expect(booked.map(readSent)).toEqual(meant.placed.map(read));
    expect(booked.map(paid)).toEqual(payouts);
    const sent = meant.placed.map(({ id }) => id);
    await readBetPlaced();
    expect(getOffer(now()).staked.map(({ id }) => id)).toEqual(staked.filter((id) => !sent.includes(id)));
  }
  return told[0];
}

/** Removes the stakes that the slip names as wrong, until the service would accept the rest. */
function mendStakes() {
  for (;;) {
    const { action, reason, placed, bets } = getOffer(now());
    if (covers([...placed])) return;
    expect(action).not.toBe("place");
    const named = bets[reason?.betId ?? ""];
    if (named) expect(covers([named])).toBe(false);
    typeStake((named ?? placed.at(-1))?.id ?? "", 0);
    shown = shown.slice(-1);
  }
}

/** Accepts price changes. That may make a bet placeable whose stake is too high together with the others. */
async function settle() {
  for (mendStakes(); getOffer(now()).action === "review"; mendStakes()) await review();
}

/** Checks that after a moment everything the service would accept can be placed, if necessary after a review. */
async function findWayOn(log: string[]) {
  if (happens(0.5)) builder = "fine";
  await passTime(builder === "fine" ? 8000 : 2500);
  await settle();
  const placeable = findPlaceable();
  const { staked, placed, action } = getOffer(now());
  if (!isFeedUp || !placeable.length) return;
  expect(placed.map(({ id }) => id)).toEqual(expect.arrayContaining(placeable));
  expect(action).toBe("place");
  // The same-game odds may be on their way or outdated.
  if (builder !== "fine" && staked.some(({ legs }) => legs.some(({ isSameGame }) => isSameGame))) return;
  let told: string | undefined;
  for (let presses = 0; !told && presses < 3; presses++) {
    await settle();
    // A change just before the press would block it.
    await passTime(500);
    told = await press();
  }
  log.push(`${placeable}: ${told}`);
  expect(told).toBe("placed");
}

const keysOf = <Of extends object>(record: Of) => Object.keys(record) as (keyof Of)[];

/** Returns the action that makes the slip placeable again, because little can go wrong on others. */
function findNeed() {
  const { selectionOrder, selections, bets } = now();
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
  useSbkBetSlipStore.subscribe(look);
  useSbkBetSlipStore.subscribe(watch);
});
afterEach(() => {
  queryClient.clear();
  jest.useRealTimers();
});

test("after any sequence of actions and changes the slip can be placed, and its button does what it says", async () => {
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
    [builder, isFeedUp, related] = [oneOf(["fine", "fine", "slow"]), true, 0.85];
    settings = {
      ...defaultUserSettings,
      accept_multiplier_changes: oneOf(["NONE", "NONE", "HIGHER", "HIGHER", "ALL"]),
    };
    constraints = { walletCashBalance: 50, walletKivoBucksBalance: 50, limits: [] };
    [tab, wrongs] = [BetTypes.Combo, []];
    openSlip();
    for (let step = 0; step < 20; step++) {
      const happening = happens(0.6) ? oneOf(revealingChanges) : oneOf(keysOf(serverChanges));
      const need = happens(0.8) ? findNeed() : undefined;
      const name = need ?? (happens(0.4) ? oneOf(keysOf(userActions)) : happening);
      log.push(name);
      await { ...userActions, ...serverChanges }[name]();
      if (name in userActions) shown = shown.slice(-1);
      checkOffers();
      await passTime(oneOf([0, 100, 500, 2000]));
      const next = oneOf(["press", name in serverChanges ? "press" : "", "find way on", "", ""]);
      if (next === "press") log.push(`pressed: ${await press()}`);
      if (next === "find way on") await findWayOn(log);
      if (getOffer(now()).action === "review" && happens(0.5)) await review();
      checkOffers();
      expect(wrongs).toEqual([]);
    }
  });
});
