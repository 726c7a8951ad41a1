import { aDynamicMultiplier, anEntryRule, aValidation } from "../../../local-backend/world/picks/records.ts";
import { dataOf } from "../../foundation/graphql/dataOf";
import { appWith } from "../../foundation/paymentTesting/appRuns";
import {
  checkOutcomesAreRead,
  type OnOutcomeShown,
  type Opened,
} from "../../foundation/paymentTesting/checkOutcomesAreRead";
import { Product } from "../../foundation/product";
import { happens, oneOf, random } from "../../foundation/testing/random";
import { clearDevice, dropPaymentDetails, repeatWithSeeds } from "../../foundation/testing/randomRuns";
import { control, network, passTime, waitForRequests } from "../../foundation/testing/unreliableNetwork";
import type { EventV2 } from "../events/events";
import type { LeagueUpcomingEventsQuery } from "../graphql/documents";
import { type BetSlipPick, getLineupKey } from "../slip/picks";
import type { Outcome } from "./placing/submission";

type LocationResult = "proved" | "refused" | "unproved" | "no module";
let mockLocation: LocationResult = "proved";
/** A location proof can take many seconds. */
const mockProofTime = () => (network.isReliable || happens(0.7) ? 0 : random() * 20_000);
jest.mock("./placing/locationProof", () => {
  const proof = jest.requireActual("./placing/locationProof");
  const { LocationProofUnavailableError } = jest.requireActual("../../session/compliance/geocomply");
  const advice = { troubleshooter: { message: { content: "Turn off your VPN." } } };
  return {
    ...proof,
    async proveLocation() {
      await new Promise((resolve) => setTimeout(resolve, mockProofTime()));
      if (mockLocation === "proved") return { geoToken: "token", ip: "", state: "NJ" };
      if (mockLocation === "no module") throw new LocationProofUnavailableError();
      throw new proof.UnprovedLocationError(
        mockLocation === "refused" ? { geo_session_token: "-", original_payload: { nodes: advice } } : undefined,
      );
    },
  };
});

/** The screens that were opened to show an entry's outcome. */
const mockOpened: Opened[] = [];
jest.mock("../../frame/navigation/navigationRef", () => ({
  ...jest.requireActual("../../frame/navigation/navigationRef"),
  navigate: (...opened: Opened) => mockOpened.push(opened),
}));

type Picks = typeof import("./placing/submission") &
  typeof import("../slip/pickSlipStore") &
  typeof import("../../foundation/graphql/FantasyGraphqlClientProvider") &
  typeof import("../graphql/documents");

let repeated: number[] = [];
let picks: BetSlipPick[];
let otherPick: BetSlipPick;

const amount = 2;

function load(): Picks {
  const { outcomeNotifiers } = require("../../foundation/money/outcomes");
  const { duplicatePayments } = require("../../foundation/money/activity");
  const { useGlobalState } = require("../entryRules/entryRules");
  const picks: Picks = {
    ...require("./placing/submission"),
    ...require("../slip/pickSlipStore"),
    ...require("../../foundation/graphql/FantasyGraphqlClientProvider"),
    ...require("../graphql/documents"),
  };
  outcomeNotifiers.entry = picks.entryNotifier;
  duplicatePayments.subscribe(({ times }: { times: number }) => repeated.push(times));
  const rule = { gameType: "HOUSE", minNumberOfPicks: 2, minNumberOfTeams: 2, maxNumberOfPicks: 6 };
  const allEntryRules = [
    { ...rule, id: "rule-perfect", gameMode: "PERFECT", maxNumberOfPicksForType: [] },
    { ...rule, id: "rule-dynamic", gameMode: "DYNAMIC", maxNumberOfPicksForType: [] },
  ];
  useGlobalState.setState({ allEntryRules });
  return picks;
}
const runs = appWith(load, Product.Pickem, "fantasy");
const { app, signIn, userId } = runs;

const slip = () => app.useBetslipStore.getState();

/** Returns one pick from each of the next games, alternating Less and More. */
async function readPicks(): Promise<BetSlipPick[]> {
  const client = app.graphqlClient.getState();
  const response = await client.query<LeagueUpcomingEventsQuery>(app.LeagueUpcomingEventsDocument, { league: "NBA" });
  const events: EventV2[] = dataOf(response).getUpcomingEventsV2 ?? [];
  return events.flatMap((event, index) => {
    const [team] = ("teams" in event && event.status === "SCHEDULED" && event.teams) || [];
    const player = team?.players?.find(({ projections }) => projections?.[0]?.allowedOptions?.length === 2);
    const projection = player?.projections?.[0];
    if (!player || !projection) return [];
    const { id: eventId, league, sport } = event;
    return {
      eventId,
      player: { ...player, team, league, sport },
      projection,
      outcome: index % 2 ? ("LESS" as const) : ("MORE" as const),
    };
  });
}

jest.spyOn(console, "error").mockImplementation();

beforeAll(async () => {
  [otherPick, ...picks] = (await readPicks()).slice(0, 4);
});

type Line = { userId: string; kind: string; reference: string };

/** Returns the ids of the entries that the user has paid for. */
async function readEntries() {
  const lines: Line[] = (await control("ledger")).filter((line: Line) => line.userId === userId());
  const rejected = lines.filter(({ kind }) => kind === "entry rejected").map(({ reference }) => reference);
  const placed = lines.filter(({ kind }) => kind === "entry").map(({ reference }) => reference);
  return [...new Set(placed)].filter((id) => !rejected.includes(id));
}

let openings = 0;

/** Opens the screen, which places the entry. The returned object is updated with the outcome. */
function openScreen(opening = `opening ${++openings}`, requestedAmount = amount) {
  const shown: { outcome?: Outcome; hasLeft?: boolean } = {};
  void app.submission(opening, requestedAmount).then((settled) => {
    if (settled.status === "rejected") {
      shown.hasLeft = true;
      return;
    }
    shown.outcome = settled.value;
    // In the background, the user doesn't see the outcome.
    if (app.phone.get().appState === "active") void app.markAcknowledged(...(settled.value.notices ?? []));
  });
  return shown;
}

const isUnknown = (outcome: Outcome) => outcome.status === "failed" && outcome.remedy === "entries";

const networkFaults = [
  "fine",
  "fine",
  "refused",
  "lost before effect",
  "lost after effect",
  "500 after effect",
  "502 before effect",
  "502 after effect",
  "closed before effect",
];
const decisions = [
  "accepted",
  "accepted",
  "processing, then accepted",
  "processing, then rejected",
  "always processing",
  "refused 103",
  "refused 402",
];

let placedCount = 0;

/** Places the entry repeatedly until it succeeds, on a bad network at first. */
async function placeOne(log: string[]) {
  repeated = [];
  network.repetitions = 0;
  const before = (await readEntries()).length;
  const deadline = Date.now() + 250_000;
  for (let press = 1; press < 9 && Date.now() < deadline; press++) {
    network.isReliable = press > 4;
    mockLocation = network.isReliable || happens(0.9) ? "proved" : "unproved";
    const fault = () => (network.isReliable || happens(0.7) ? "fine" : "broken");
    await control("switches", {
      "money.entry": network.isReliable ? "fine" : [oneOf(networkFaults), oneOf(networkFaults)],
      "fantasy.createEntry": network.isReliable ? "accepted" : oneOf(decisions),
      "fantasy.getEntry": [fault(), fault(), fault()],
      "fantasy.listEntries": [fault(), fault(), fault()],
    });
    expect(slip().plays.PERFECT.amount).toBe(amount);

    let shown = openScreen();
    // A second mount of the same screen, and a new press after going back.
    if (happens(0.3)) openScreen(`opening ${openings}`);
    if (happens(0.2)) shown = openScreen();
    await waitForRequests();
    for (let steps = oneOf([0, 1, 2, 4, 8]); steps && !shown.outcome; steps--) await passTime();
    if (!network.isReliable && !shown.outcome && happens(0.3)) {
      await runs.restart();
      log.push("crash");
      // Only a placed entry clears the amount.
      if (slip().plays.PERFECT.amount) continue;
      return expect((await readEntries()).length - before).toBeGreaterThan(0);
    }
    if (!network.isReliable && !shown.outcome && happens(0.1)) {
      app.clearUserData();
      signIn("1010");
      for (let second = 0; second < 60; second++) await jest.advanceTimersByTimeAsync(1000).then(waitForRequests);
      return expect([shown, slip().betslip, await readEntries()]).toEqual([{ hasLeft: true }, [], []]);
    }
    while (!shown.outcome) {
      await passTime();
      await control("clock", { steps: 1 });
    }
    const { outcome } = shown;
    const placed = (await readEntries()).slice(before);
    log.push(`${isUnknown(outcome) ? "unknown" : outcome.status}, paid for: ${placed.join(", ")}`);
    expect(placed.length).toBeLessThanOrEqual(1 + network.repetitions);
    if (outcome.status === "placed") {
      // A duplicate is reported as soon as it is found.
      for (let second = 0; second < 20; second++) await jest.advanceTimersByTimeAsync(1000).then(waitForRequests);
      expect([placed.length, slip().plays.PERFECT.amount]).toEqual([repeated.pop() ?? 1, undefined]);
      placedCount++;
      return;
    }
    if (outcome.status === "outdated" || (outcome.status === "failed" && !isUnknown(outcome)))
      expect(placed).toEqual([]);
    if (outcome.status === "processing" && happens(0.7)) {
      const state = oneOf(["ACCEPTED", "REJECTED"]);
      await control("fantasy/entries", { id: outcome.entryId, state });
      log.push(`decided by hand: ${state}`);
    }
  }
  if (network.isReliable) throw new Error("Nothing was placed, though the network had calmed down.");
}

async function reset(id?: string) {
  await runs.startFresh(id);
  // The service's clock can differ from the phone's.
  await control("clock", { move: oneOf([-40_000, 0, 40_000]) });
  mockLocation = "proved";
  slip().actions.replacePicks(picks);
  slip().actions.setEntryAmount(amount, "PERFECT");
}

type Case = {
  userId?: string;
  amount?: number;
  accessToken?: string;
  locationResult?: LocationResult;
  accuracy?: "reduced";
  switches?: Record<string, string>;
};

const failed = "Failed to submit entry";

test.each<[string, Case, says: { title: string; subtitle: RegExp; remedy?: string }]>([
  ["not enough money", { userId: "1010" }, { title: failed, subtitle: /^Not enough funds/, remedy: "deposit" }],
  ["the user's own limit", { userId: "1006", amount: 30 }, { title: failed, subtitle: /exceeded max amount/ }],
  [
    "too many entries",
    { switches: { "fantasy.createEntry": "refused 270" } },
    { title: "Maximum Entry Limit Reached", subtitle: /can't be placed now/ },
  ],
  ["an unverified user", { userId: "1005" }, { title: failed, subtitle: /not been verified/, remedy: "verification" }],
  ["a user who isn't signed in", { accessToken: "" }, { title: failed, subtitle: /not logged in/, remedy: "signIn" }],
  ["a session that has ended", { accessToken: "old" }, { title: failed, subtitle: /not logged in/, remedy: "signIn" }],
  ["a rejected location", { locationResult: "refused" }, { title: "Location failure", subtitle: /^Turn off your VPN/ }],
  ["an unknown location", { locationResult: "unproved" }, { title: failed, subtitle: /^If the issue persists/ }],
  [
    "an imprecise location",
    { accuracy: "reduced" },
    { title: failed, subtitle: /^Precise location must be turned on/ },
  ],
  ["a browser", { locationResult: "no module" }, { title: failed, subtitle: /Use the Kivo app on your phone/ }],
  [
    "a lost response",
    { switches: { "money.entry": "lost before effect", "fantasy.listEntries": "broken" } },
    { title: "An unexpected error occurred", subtitle: /^Your entry may have been placed/, remedy: "entries" },
  ],
  [
    "not enough money while entries can't be read",
    { userId: "1010", switches: { "fantasy.listEntries": "broken" } },
    {
      title: "An unexpected error occurred",
      subtitle: /^Not enough funds.+\n\nYour entry may have/,
      remedy: "entries",
    },
  ],
  [
    "an unverified user while entries can't be read",
    { userId: "1005", switches: { "fantasy.listEntries": "broken" } },
    { title: failed, subtitle: /not been verified/, remedy: "verification" },
  ],
])("%s has its own message, and the slip stays as it is", async (_, change, { subtitle, ...says }) => {
  await reset(change.userId);
  const requestedAmount = change.amount ?? amount;
  slip().actions.setEntryAmount(requestedAmount, "PERFECT");
  if (change.accessToken !== undefined) signIn(userId(), change.accessToken);
  if (change.accuracy) app.phone.set({ accuracy: change.accuracy, grantsLocation: false });
  mockLocation = change.locationResult ?? "proved";
  await control("switches", change.switches ?? {});

  const shown = openScreen(undefined, requestedAmount);
  await waitForRequests();
  while (!shown.outcome) await passTime();
  expect(shown.outcome).toMatchObject({ status: "failed", ...says, subtitle: expect.stringMatching(subtitle) });
  expect(await readEntries()).toEqual([]);
  expect([slip().betslip.length, slip().plays.PERFECT.amount]).toEqual([3, requestedAmount]);
});

test("an entry for the whole balance is placed, although the network repeats the request", async () => {
  await reset();
  slip().actions.setEntryAmount(125, "PERFECT");
  await control("switches", { "money.entry": ["closed after effect", "fine"] });
  const shown = openScreen(undefined, 125);
  await waitForRequests();
  while (!shown.outcome) await passTime();
  expect([shown.outcome.status, (await readEntries()).length]).toEqual(["placed", 1]);
});

test.each([
  ["at the next start", () => {}],
  ["at the first start of a newer version", dropPaymentDetails],
])("an entry that was placed while the app was closed is reported once, %s", async (_, update) => {
  await reset();
  app.phone.set({ appState: "background" });
  openScreen();
  await waitForRequests();
  for (let second = 0; second < 5; second++) await jest.advanceTimersByTimeAsync(1000).then(waitForRequests);
  const [entryId] = await readEntries();
  update();
  await runs.restart();
  for (const _ of ["the home", "the history"]) {
    void app.notifyOfOutcomes(() => true);
    for (let second = 0; second < 5; second++) await jest.advanceTimersByTimeAsync(1000).then(waitForRequests);
    const [shown] = mockOpened as [string, { outcome: Outcome }][];
    void app.markAcknowledged(...(shown?.[1].outcome.notices ?? []));
    await waitForRequests();
  }
  const notices = [expect.anything()];
  const entries = [expect.objectContaining({ id: entryId })];
  const outcome = { status: "placed", entries, numberOfPicks: 3, toWin: expect.any(Number), notices };
  expect(mockOpened.splice(0)).toEqual([["SubmitEntry", { outcome }]]);
});

test.each([
  ["was accepted in part shows the winnings of that part", "smaller amount", 10, 15],
  ["wasn't validated for its amount shows the service's winnings", "accepted", 50, 30],
])("an entry that %s", async (_, createEntry, validatedAmount, toWin) => {
  await reset();
  const rule = anEntryRule({ id: "rule-dynamic", gameMode: "DYNAMIC" });
  slip().actions.setPlay("DYNAMIC", { amount: 10, currency: "USD" });
  const row = aDynamicMultiplier(3, 3, 3, 3 * validatedAmount);
  slip().actions.setValidationData(
    [aValidation({ entryRulesId: "rule-dynamic", dynamicMultipliers: [row] })],
    [rule],
    {},
    { lineup: getLineupKey(picks), amount: validatedAmount, currency: "USD" },
  );
  await control("switches", { "fantasy.createEntry": createEntry });
  const shown = openScreen(undefined, 10);
  await waitForRequests();
  while (!shown.outcome) await passTime();
  expect(shown.outcome).toMatchObject({ status: "placed", toWin });
});

type SlipContent = { picks: BetSlipPick[]; amount: number; gameMode: "PERFECT" | "DYNAMIC"; currency: "USD" | "FRE" };

async function placeAs({ picks, amount, gameMode, currency }: SlipContent) {
  slip().actions.replacePicks(picks);
  slip().actions.setPlay(gameMode, { amount, currency });
  const shown = openScreen(undefined, amount);
  await waitForRequests();
  while (!shown.outcome) await passTime();
  await waitForRequests();
  return shown.outcome;
}

/** Changes only the first pick. */
const withFirst = (change: (first: BetSlipPick) => BetSlipPick) => () => ({
  picks: picks.map((pick, index) => (index ? pick : change(pick))),
});

const onOtherStatistic = (pick: BetSlipPick): BetSlipPick => {
  const projection = pick.player.projections?.find(({ key }) => key !== pick.projection.key);
  return { ...pick, projection: projection ?? pick.projection };
};

test.each<[string, () => Partial<SlipContent>, decision?: string]>([
  ["with Less for More", withFirst((pick) => ({ ...pick, outcome: "LESS" }))],
  ["on another statistic", withFirst(onOtherStatistic)],
  ["on another player", withFirst(() => otherPick)],
  ["with one more pick", () => ({ picks: [...picks, otherPick] })],
  ["for a cent more", () => ({ amount: 2.01 })],
  ["for more, of which this amount was accepted", () => ({ amount: 4 }), "smaller amount"],
  ["for Kivo Bucks", () => ({ currency: "FRE" })],
  ["in another game mode", () => ({ gameMode: "DYNAMIC" })],
])("a lost entry isn't mistaken for one %s", async (_, differ, decision = "accepted") => {
  await reset();
  const wanted: SlipContent = { picks, amount, gameMode: "PERFECT", currency: "USD" };
  await control("switches", { "fantasy.createEntry": decision });
  expect(await placeAs({ ...wanted, ...differ() })).toMatchObject({ status: "placed" });
  // As if placed on another device, so that nothing acknowledged on this one counts.
  clearDevice();

  await control("switches", { "fantasy.createEntry": "accepted", "money.entry": ["lost before effect"] });
  expect(await placeAs(wanted)).toMatchObject({ status: "failed", remedy: "entries" });
  expect(await readEntries()).toHaveLength(1);
  expect(await placeAs(wanted)).toMatchObject({ status: "placed" });
  expect(await readEntries()).toHaveLength(2);
});

test.each([
  ["is missing fields in the list", { "fantasy.listEntries": "incomplete" }],
  ["is missing its lines", { "fantasy.getEntry": "incomplete" }],
])("a lost entry isn't placed again while it %s", async (_, gap) => {
  await reset();
  const wanted: SlipContent = { picks, amount, gameMode: "PERFECT", currency: "USD" };
  await control("switches", { ...gap, "money.entry": ["lost after effect"] });
  for (const _ of ["the first press", "the next one"])
    expect(await placeAs(wanted)).toMatchObject({ status: "failed", remedy: "entries" });
  expect(await readEntries()).toHaveLength(1);
  await control("switches", { "fantasy.listEntries": "fine", "fantasy.getEntry": "fine" });
  expect(await placeAs(wanted)).toMatchObject({ status: "placed" });
  expect(await readEntries()).toHaveLength(1);
});

test("one intent is one entry, and its outcome is reported correctly", async () => {
  await repeatWithSeeds(5, async (log) => {
    await reset();
    await placeOne(log);
    if (userId() !== "1001" || slip().plays.PERFECT.amount) return;
    // Placing the same picks again is a new intent.
    await jest.advanceTimersByTimeAsync(5000);
    slip().actions.setEntryAmount(amount, "PERFECT");
    await placeOne(log);
  });
  expect(placedCount).toBeGreaterThan(0);
});

test("whenever the app closes, an entry is placed and reported at most once", () =>
  repeatWithSeeds(3, async (log) => {
    await reset();
    const noticesIn = ({ outcome }: { outcome?: Outcome }) => outcome?.notices;
    const countPlaced = ({ outcome }: { outcome?: Outcome }) => Number(outcome?.status === "placed");
    const entry = {
      kind: "entry",
      press(read: OnOutcomeShown) {
        slip().actions.setEntryAmount(amount, "PERFECT");
        void app
          .submission(`opening ${++openings}`, amount)
          .then(
            (settled) =>
              settled.status === "fulfilled" && read(countPlaced({ outcome: settled.value }), settled.value.notices),
          );
      },
    };
    const player = {
      payments: [entry],
      failingSwitches: { "fantasy.listEntries": "broken" },
      readOutcomeScreen: ([, shown = {}]: Opened, read: OnOutcomeShown) => read(countPlaced(shown), noticesIn(shown)),
    };
    await checkOutcomesAreRead(runs, player, mockOpened, log);
  }));
