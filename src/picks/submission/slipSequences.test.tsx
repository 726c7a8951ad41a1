import { NavigationContext } from "@react-navigation/native";
import { act, renderHook } from "@testing-library/react-native";
import type { PropsWithChildren } from "react";
import { aProjection, aValidation } from "../../../local-backend/world/picks/records.ts";
import { type Alerts, AlertsContext } from "../../design/sheets/useAlerts";
import { queryClient, RestQueryClientProvider } from "../../foundation/rest/queryClient";
import { happens, oneOf, random } from "../../foundation/testing/random";
import { repeatWithSeeds } from "../../foundation/testing/randomRuns";
import { waitForRequests } from "../../foundation/testing/unreliableNetwork";
import { authUserKeys, userLimitsKeys } from "../../session/account/userKeys";
import { defaultUserSettings } from "../../session/account/userSettings";
import { useGlobalState } from "../entryRules/entryRules";
import type { ValidateEntryWithRulesQueryVariables } from "../graphql/documents";
import { anEventOf, aPick, dynamicRule, perfectRule } from "../slip/fixtures";
import { mapPicksToApiData } from "../slip/lineups";
import { getWinnings } from "../slip/payouts";
import { useBetslipStore } from "../slip/pickSlipStore";
import { gameModes } from "../slip/picks";
import { type LineupUpdateData, slipSheets } from "../slip/slipPorts";
import { useBetslipActions } from "../slip/useBetslipActions";
import { useBetslipData, useValidationState } from "../slip/useBetslipData";
import { usePickSelection } from "../slip/usePickSelection";
import { getPlayedPicks } from "../slip/validatePicks";
import { getStake, type Stake } from "../slip/validationState";
import { useValidGameMode } from "../slipScreen/gameModeSelection";
import { useFreshValidation } from "../slipScreen/useFreshValidation";
import { createEntryDraft } from "./placing/entryDraft";

const allEntryRules = [dynamicRule, perfectRule];
const players = [..."abcdefgh"];

/** The current lines. Each player is in a different game. */
const lines = new Map<string, ReturnType<typeof aProjection>>();
const eventOf = (player: string) => `event of ${player}`;

type Entry = ValidateEntryWithRulesQueryVariables["entry"];

/** Every lineup has a different payout, which is a little lower in Kivo Bucks. */
function pay(picks: Entry["picks"], { amount, currency }: Stake) {
  const name = [picks ?? []].flat().map(({ playerId, outcome }) => `${playerId}${outcome}`);
  const own = [...name.join()].reduce((sum, letter) => (31 * sum + letter.charCodeAt(0)) % 997, 7);
  const multiplier = name.length + (currency === "FRE" ? 1 : 2) + own / 1000;
  return { multiplier, toWin: Math.round(100 * amount * multiplier) / 100 };
}

function validate({ picks, amount, currency }: Entry) {
  const requestedPicks = [picks ?? []].flat();
  const count = requestedPicks.length;
  const terms = pay(picks, { amount: amount ?? 0, currency: currency ?? "USD" });
  const isOutdated = requestedPicks.some(({ playerId }) => lines.get(playerId ?? "")?.marketStatus === "SUSPENDED");
  const errorsBelow = (minPicks: number) => [
    ...(isOutdated ? [{ code: 402, key: "INVALID_PROJECTION" }] : []),
    ...(count < minPicks ? [{ code: 101, key: "INVALID_CRITERIA" }] : []),
  ];
  const resultOf = (entryRulesId: string, minPicks: number, own: object) => ({
    ...aValidation({ amount, currency, maxAmount: 500, minAmount: 1, maxNumberOfPicks: 6 }),
    entryRulesId,
    status: isOutdated || count < minPicks ? "ERROR" : "SUCCESS",
    errors: errorsBelow(minPicks),
    remaining: [{ type: "REGULAR", count: 6 - count }],
    ...own,
  });
  const row = { numberOfPicks: count, winningPicks: count, ...terms };
  return [
    resultOf("dynamic", 3, { dynamicMultipliers: [row] }),
    resultOf("perfect", 2, { perfectRegularMultiplier: terms.multiplier, toWin: terms.toWin }),
  ];
}

// The preset's mock records every call, and React reads the time very often.
performance.now = () => Date.now();

let isServiceReliable = true;
const open = new Set<() => void>();

globalThis.fetch = (_, request) => {
  const { operationName, variables } = JSON.parse(String(request?.body ?? "{}"));
  const createData = () => {
    if (operationName === "ValidateEntryWithRules") return { validateEntryOnEntryRules: validate(variables.entry) };
    const playing = players.filter((player) => variables.ids.includes(eventOf(player)));
    return {
      getUpcomingEventsByIdsV2: playing.map((player) =>
        anEventOf(eventOf(player), player, [lines.get(player) ?? aProjection()]),
      ),
    };
  };
  return new Promise((resolve, reject) => {
    const lose = () => reject(new TypeError("Failed to fetch"));
    const respond = () => resolve(Response.json({ data: createData() }));
    if (!["ValidateEntryWithRules", "UpcomingEventsInfo"].includes(operationName)) return lose();
    open.add(lose);
    const response = isServiceReliable ? "at once" : oneOf(["at once", "at once", "late", "late", "never", "lost"]);
    if (response === "at once") respond();
    if (response === "late") setTimeout(respond, random() * 8000);
    if (response === "lost") lose();
  });
};

const noop = () => {};
const alerts: Alerts = {
  showInfoSheet: noop,
  showSelectionSheet: noop,
  showToast: noop,
  clearAllToasts: noop,
  dismissInfoSheet: noop,
};

/** The slip always has the focus. */
const navigation = { isFocused: () => true, addListener: () => noop } as never;
const App = ({ children }: PropsWithChildren) => (
  <RestQueryClientProvider>
    <AlertsContext value={alerts}>
      <NavigationContext value={navigation}>{children}</NavigationContext>
    </AlertsContext>
  </RestQueryClientProvider>
);

/** The slip screen's data and behaviour without its components. */
function useSlip() {
  const data = useBetslipData();
  useValidGameMode(data.sortedEntryRules);
  return {
    ...data,
    ...useBetslipActions(),
    ...usePickSelection(),
    revalidate: useFreshValidation(),
    validationState: useValidationState(),
  };
}

const store = useBetslipStore.getState;
let screen: { current: ReturnType<typeof useSlip> };

/** The open question about changed lines. */
let question: LineupUpdateData | undefined;
slipSheets.showLineupUpdateModal = (data) => {
  question = data;
};

const now = (work: () => unknown) => act(async () => void work());
const pass = (milliseconds: number) =>
  act(async () => {
    await waitForRequests();
    await jest.advanceTimersByTimeAsync(milliseconds);
    await waitForRequests();
  });

const pickedPlayers = () => store().betslip.map(({ player }) => player.id);
const isOffered = (player: string) => lines.get(player)?.marketStatus !== "SUSPENDED";
const canPlay = () => pickedPlayers().length > 1 && pickedPlayers().every(isOffered);

/** Changes the lineup. A request in flight may block that for two seconds. */
async function press(work: () => unknown, isDone: () => boolean) {
  await now(work);
  if (isDone()) return;
  await pass(2000);
  await now(work);
  expect(isDone()).toBe(true);
}

const aStake = () => ({ amount: oneOf([1, 5, 10, 25]), currency: oneOf(["USD", "FRE"] as const) });

async function answerSheet() {
  if (!question) return;
  const { picksWithChangedProjections = [], playersRemoved = [] } = question;
  question = undefined;
  await act(async () => {
    store().actions.updateProjections(picksWithChangedProjections);
    store().actions.removePicks(playersRemoved);
    void screen.current.validatePicks(getPlayedPicks());
  });
}

/** Closes the app during requests, and starts it again with the stored state. */
async function restart() {
  const stored = { ...localStorage };
  const { amount } = getStake(store());
  await act(async () => {
    for (const lose of open) lose();
    await waitForRequests();
    question = undefined;
    useGlobalState.setState({ allEntryRules: [] });
    useBetslipStore.setState(useBetslipStore.getInitialState());
    Object.assign(localStorage, stored);
    await useBetslipStore.persist.rehydrate();
  });
  await pass(oneOf([0, 500, 3000]));
  await now(() => useGlobalState.setState({ allEntryRules }));
  if (canPlay()) expect(getStake(store()).amount).toBe(amount);
}

const steps: Record<string, () => unknown> = {
  async add() {
    const player = oneOf(players);
    const outcome = oneOf(["MORE", "LESS"] as const);
    if (pickedPlayers().length === 6 && !pickedPlayers().includes(player)) return;
    const pick = { ...aPick(player, lines.get(player), eventOf(player)), outcome };
    await press(
      () => screen.current.makeSelection(pick),
      () => store().betslip.some((one) => one.player.id === player && one.outcome === outcome),
    );
  },
  async remove() {
    const pick = oneOf(store().betslip);
    if (!pick) return;
    await press(
      () => screen.current.removeSelection([pick]),
      () => !pickedPlayers().includes(pick.player.id),
    );
  },
  replace: () =>
    now(() => {
      const lineup = players.slice(0, oneOf([2, 3, 4]));
      store().actions.replacePicks(lineup.map((player) => aPick(player, {}, eventOf(player))));
    }),
  "move a line"() {
    const player = oneOf(players);
    const line = aProjection({ value: 10.5 + Math.floor(20 * random()) });
    lines.set(player, line);
    if (happens(0.5)) return now(() => store().actions.updatePlayerProjection(player, line, eventOf(player)));
  },
  suspend: () => lines.set(oneOf(players), aProjection({ marketStatus: "SUSPENDED" })),
  reopen: () => lines.clear(),
  async "enter an amount"() {
    const stake = aStake();
    await now(() => screen.current.validatePicks({ ...getPlayedPicks(), ...stake }));
    await pass(oneOf([0, 500, 3000]));
    const { toWin } = pay(mapPicksToApiData(store().betslip), stake);
    for (const gameMode of gameModes) expect([toWin, undefined]).toContain(getWinnings(store(), gameMode, stake).toWin);
    if (happens(0.7)) await now(() => store().actions.setPlay(oneOf(gameModes), stake));
    await now(screen.current.revalidate);
  },
  "change settings": () =>
    now(() =>
      queryClient.setQueryData(authUserKeys.settings(), {
        data: { ...defaultUserSettings, accept_all_odds_changes: happens(0.5) },
      }),
    ),
  "change limits": () =>
    now(() =>
      queryClient.setQueryData(userLimitsKeys.limits(), [
        { type: "SINGLE_WAGER", duration: null, amount: oneOf([0, 3, 50]), current_state: 0 },
      ]),
    ),
  "answer the sheet": answerSheet,
  "ask again": () => now(screen.current.revalidate),
  restart,
};

/** Checks that every shown payout belongs to the current lineup and stake. */
function checkTerms() {
  const slip = store();
  const stake = getStake(slip);
  const { multiplier, toWin } = pay(mapPicksToApiData(slip.betslip), stake);
  const { perfectActiveMultiplier, dynamicMultipliers, perfectToWin } = screen.current;
  expect([multiplier, 0]).toContain(perfectActiveMultiplier ?? 0);
  expect([toWin, 0]).toContain(perfectToWin);
  for (const row of dynamicMultipliers.DYNAMIC) {
    expect([multiplier, 0]).toContain(row.multiplier);
    expect([toWin, 0]).toContain(row.toWin ?? 0);
  }
  for (const gameMode of gameModes) expect([toWin, undefined]).toContain(getWinnings(slip, gameMode).toWin);
  expect([toWin, undefined]).toContain(createEntryDraft(stake.amount)?.highestToWin);
}

const canPlace = () => {
  const { isReady, validationState } = screen.current;
  return isReady && validationState === "validated" && !store().isSyncingPicks;
};

/** Checks that a valid slip with an amount can be placed within seconds once the service responds. */
async function place(log: string[]) {
  isServiceReliable = true;
  await pass(2600);
  for (let attempt = 0; attempt < 4 && !canPlace(); attempt++) {
    await answerSheet();
    if (screen.current.validationState === "failed") await now(screen.current.revalidate);
    await pass(attempt ? 5000 : 10);
  }
  isServiceReliable = false;
  const [gameMode] = screen.current.selectedGameModes;
  if (!canPlay() || !gameMode) return;
  log.push(`place ${pickedPlayers().join("")}`);
  expect(canPlace()).toBe(true);

  const { amount = 0, currency } = store().plays[gameMode];
  expect(createEntryDraft(amount)).toMatchObject({ picks: store().betslip, amount, currency, gameMode });
  await now(() => store().actions.clearGameMode(gameMode));
}

test("the slip shows what would be placed, and can always be placed in the end", async () => {
  jest.useFakeTimers({ doNotFake: ["nextTick", "queueMicrotask", "setImmediate"] });
  useGlobalState.setState({ allEntryRules });
  const { result } = await renderHook(useSlip, { wrapper: App });
  screen = result;
  await repeatWithSeeds(15, async (log) => {
    lines.clear();
    open.clear();
    question = undefined;
    isServiceReliable = true;
    await now(() => {
      store().actions.clearBetslip();
      queryClient.setQueryData(authUserKeys.settings(), { data: defaultUserSettings });
      queryClient.setQueryData(userLimitsKeys.limits(), []);
    });
    await pass(40_000);
    isServiceReliable = false;
    for (let step = 0; step < 30; step++) {
      const name = oneOf(["add", "add", ...Object.keys(steps)]);
      log.push(name);
      await steps[name]?.();
      await pass(oneOf([0, 0, 100, 700, 3000]));
      checkTerms();
      if (happens(0.1)) await place(log);
    }
    await place(log);
  });
  queryClient.clear();
});
