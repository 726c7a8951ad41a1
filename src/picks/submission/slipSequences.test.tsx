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
import { getPicksWithStake } from "../slip/validatePicks";
import { getStake, type Stake } from "../slip/validationState";
import { useAutomaticGameMode } from "../slipScreen/gameModeSelection";
import { useFreshValidation } from "../slipScreen/useFreshValidation";
import { createEntryDraft } from "./placing/entryDraft";

const allEntryRules = [dynamicRule, perfectRule];
const players = [..."abcdefgh"];

/** The service's lines that differ from the default. Each player is in a different game. */
const lines = new Map<string, ReturnType<typeof aProjection>>();
const eventOf = (player: string) => `event of ${player}`;

type Entry = ValidateEntryWithRulesQueryVariables["entry"];

/** The generated type also allows a single pick or none. */
const toList = (picks: Entry["picks"]) => [picks ?? []].flat();

/** Calculates a payout that depends on the lineup and the currency. */
function calculatePayout(picks: Entry["picks"], { amount, currency }: Stake) {
  const sides = toList(picks).map(({ playerId, outcome }) => `${playerId}${outcome}`);
  const lineupHash = [...sides.join()].reduce((sum, letter) => (31 * sum + letter.charCodeAt(0)) % 997, 7);
  const multiplier = sides.length + (currency === "FRE" ? 1 : 2) + lineupHash / 1000;
  return { multiplier, toWin: Math.round(100 * amount * multiplier) / 100 };
}

const isSuspended = (playerId: string) => lines.get(playerId)?.marketStatus === "SUSPENDED";

/** Validates an entry as the service does: Dynamic play needs three picks, Perfect play two, and both take up to six. */
function validate({ picks, amount, currency }: Entry) {
  const requestedPicks = toList(picks);
  const count = requestedPicks.length;
  const payout = calculatePayout(picks, { amount: amount ?? 0, currency: currency ?? "USD" });
  const isOutdated = requestedPicks.some(({ playerId }) => isSuspended(playerId ?? ""));

  const createResult = (entryRulesId: string, minPicks: number, payouts: object) => {
    const errors = [
      ...(isOutdated ? [{ code: 402, key: "INVALID_PROJECTION" }] : []),
      ...(count < minPicks ? [{ code: 101, key: "INVALID_CRITERIA" }] : []),
    ];
    return {
      ...aValidation({ amount, currency, maxAmount: 500, minAmount: 1, maxNumberOfPicks: 6 }),
      entryRulesId,
      status: errors.length ? "ERROR" : "SUCCESS",
      errors,
      remaining: [{ type: "REGULAR", count: 6 - count }],
      ...payouts,
    };
  };
  const dynamicPayout = { numberOfPicks: count, winningPicks: count, ...payout };
  return [
    createResult("dynamic", 3, { dynamicMultipliers: [dynamicPayout] }),
    createResult("perfect", 2, { perfectRegularMultiplier: payout.multiplier, toWin: payout.toWin }),
  ];
}

const readEvents = (ids: string[]) =>
  players
    .filter((player) => ids.includes(eventOf(player)))
    .map((player) => anEventOf(eventOf(player), player, [lines.get(player) ?? aProjection()]));

// React reads the time very often, and the preset's mock would slow the test down by recording every call.
performance.now = () => Date.now();

let isServiceReliable = true;
/** The requests that the app has sent. Failing one that already has a response does nothing. */
const sentRequests = new Set<{ fail: () => void }>();

globalThis.fetch = (_, request) => {
  const { operationName, variables } = JSON.parse(String(request?.body ?? "{}"));
  return new Promise((resolve, reject) => {
    const fail = () => reject(new TypeError("Failed to fetch"));
    const respond = () => {
      const data =
        operationName === "ValidateEntryWithRules"
          ? { validateEntryOnEntryRules: validate(variables.entry) }
          : { getUpcomingEventsByIdsV2: readEvents(variables.ids) };
      resolve(Response.json({ data }));
    };
    if (!["ValidateEntryWithRules", "UpcomingEventsInfo"].includes(operationName)) return fail();
    sentRequests.add({ fail });
    const response = isServiceReliable ? "at once" : oneOf(["at once", "at once", "late", "late", "never", "lost"]);
    if (response === "at once") respond();
    if (response === "late") setTimeout(respond, random() * 8000);
    if (response === "lost") fail();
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
  useAutomaticGameMode(data.sortedEntryRules);
  return {
    ...data,
    ...useBetslipActions(),
    ...usePickSelection(),
    revalidate: useFreshValidation(),
    validationState: useValidationState(),
  };
}

const getSlip = useBetslipStore.getState;
let screen: { current: ReturnType<typeof useSlip> };

/** What the sheet about changed lines shows. Undefined while it is closed. */
let openSheet: LineupUpdateData | undefined;
slipSheets.showLineupUpdateModal = (data) => {
  openSheet = data;
};

/** Does something in the app, and lets React render. */
const perform = (action: () => unknown) => act(async () => void action());
const passTime = (milliseconds: number) =>
  act(async () => {
    await waitForRequests();
    await jest.advanceTimersByTimeAsync(milliseconds);
    await waitForRequests();
  });

const pickedPlayers = () => getSlip().betslip.map(({ player }) => player.id);
const isLineupPlayable = () => pickedPlayers().length > 1 && !pickedPlayers().some(isSuspended);

/** Changes the lineup. A request in flight may block that for two seconds, so the user then presses again. */
async function changeLineup(press: () => unknown, isChanged: () => boolean) {
  await perform(press);
  if (isChanged()) return;
  await passTime(2000);
  await perform(press);
  expect(isChanged()).toBe(true);
}

const randomStake = () => ({ amount: oneOf([1, 5, 10, 25]), currency: oneOf(["USD", "FRE"] as const) });

async function acceptChangedLines() {
  if (!openSheet) return;
  const { picksWithChangedProjections = [], playersRemoved = [] } = openSheet;
  openSheet = undefined;
  await act(async () => {
    getSlip().actions.updateProjections(picksWithChangedProjections);
    getSlip().actions.removePicks(playersRemoved);
    void screen.current.validatePicks(getPicksWithStake());
  });
}

/** Closes the app during requests, and starts it again with the stored state. The entry rules load a little later. */
async function restartApp() {
  const stored = { ...localStorage };
  const { amount } = getStake(getSlip());
  await act(async () => {
    for (const request of sentRequests) request.fail();
    await waitForRequests();
    openSheet = undefined;
    useGlobalState.setState({ allEntryRules: [] });
    useBetslipStore.setState(useBetslipStore.getInitialState());
    Object.assign(localStorage, stored);
    await useBetslipStore.persist.rehydrate();
  });
  await passTime(oneOf([0, 500, 3000]));
  await perform(() => useGlobalState.setState({ allEntryRules }));
  // A game mode that rejects the lineup loses its amount, so only a playable lineup is sure to keep it.
  if (isLineupPlayable()) expect(getStake(getSlip()).amount).toBe(amount);
}

const steps: Record<string, () => unknown> = {
  async "pick a player"() {
    const player = oneOf(players);
    const outcome = oneOf(["MORE", "LESS"] as const);
    const isLineupFull = pickedPlayers().length === 6;
    if (isLineupFull && !pickedPlayers().includes(player)) return;
    const newPick = { ...aPick(player, { ...lines.get(player), eventId: eventOf(player) }), outcome };
    await changeLineup(
      () => screen.current.makeSelection(newPick),
      () => getSlip().betslip.some((pick) => pick.player.id === player && pick.outcome === outcome),
    );
  },
  async "remove a pick"() {
    const pick = oneOf(getSlip().betslip);
    if (!pick) return;
    await changeLineup(
      () => screen.current.removeSelection([pick]),
      () => !pickedPlayers().includes(pick.player.id),
    );
  },
  "copy a lineup to the slip": () =>
    perform(() => {
      const lineup = players.slice(0, oneOf([2, 3, 4]));
      getSlip().actions.replacePicks(lineup.map((player) => aPick(player, { eventId: eventOf(player) })));
    }),
  "move a line"() {
    const player = oneOf(players);
    const line = aProjection({ value: 10.5 + Math.floor(20 * random()) });
    lines.set(player, line);
    const isSentToApp = happens(0.5);
    if (isSentToApp) return perform(() => getSlip().actions.updatePlayerProjection(player, line, eventOf(player)));
  },
  "suspend a line": () => lines.set(oneOf(players), aProjection({ marketStatus: "SUSPENDED" })),
  "reset all lines": () => lines.clear(),
  async "enter an amount"() {
    const stake = randomStake();
    await perform(() => screen.current.validatePicks({ ...getPicksWithStake(), ...stake }));
    await passTime(oneOf([0, 500, 3000]));
    // The winnings are undefined until the service has validated this stake.
    const { toWin } = calculatePayout(mapPicksToApiData(getSlip().betslip), stake);
    for (const gameMode of gameModes)
      expect([toWin, undefined]).toContain(getWinnings(getSlip(), gameMode, stake).toWin);
    const isAdded = happens(0.7);
    if (isAdded) await perform(() => getSlip().actions.setStake(oneOf(gameModes), stake));
    await perform(screen.current.revalidate);
  },
  "change the user's settings": () =>
    perform(() =>
      queryClient.setQueryData(authUserKeys.settings(), {
        data: { ...defaultUserSettings, accept_all_odds_changes: happens(0.5) },
      }),
    ),
  "change the user's limits": () =>
    perform(() =>
      queryClient.setQueryData(userLimitsKeys.limits(), [
        { type: "SINGLE_WAGER", duration: null, amount: oneOf([0, 3, 50]), current_state: 0 },
      ]),
    ),
  "accept changed lines": acceptChangedLines,
  "validate again": () => perform(screen.current.revalidate),
  "restart the app": restartApp,
};

/** Checks every payout that the slip shows. It may be missing, but must not belong to another lineup or stake. */
function checkShownPayouts() {
  const slip = getSlip();
  const stake = getStake(slip);
  const { multiplier, toWin } = calculatePayout(mapPicksToApiData(slip.betslip), stake);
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

const isPlaceButtonEnabled = () => {
  const { isEntryComplete, validationState } = screen.current;
  return isEntryComplete && validationState === "validated" && !getSlip().isSyncingPicks;
};

/** Checks that a valid slip with an amount can be placed within seconds once the service responds. Then clears the amount. */
async function checkIsPlaceable(log: string[]) {
  isServiceReliable = true;
  // Earlier requests may block the slip for two seconds.
  await passTime(2600);
  for (let attempt = 0; attempt < 4 && !isPlaceButtonEnabled(); attempt++) {
    await acceptChangedLines();
    if (screen.current.validationState === "failed") await perform(screen.current.revalidate);
    await passTime(attempt === 0 ? 10 : 5000);
  }
  isServiceReliable = false;
  const [gameMode] = screen.current.selectedGameModes;
  if (!isLineupPlayable() || !gameMode) return;
  log.push(`check that the entry can be placed: ${pickedPlayers().join("")}`);
  expect(isPlaceButtonEnabled()).toBe(true);

  const { amount = 0, currency } = getSlip().plays[gameMode];
  expect(createEntryDraft(amount)).toMatchObject({ picks: getSlip().betslip, amount, currency, gameMode });
  await perform(() => getSlip().actions.clearGameMode(gameMode));
}

test("the slip only shows payouts of its own entry, and a valid entry can always be placed in the end", async () => {
  jest.useFakeTimers({ doNotFake: ["nextTick", "queueMicrotask", "setImmediate"] });
  useGlobalState.setState({ allEntryRules });
  const { result } = await renderHook(useSlip, { wrapper: App });
  screen = result;
  await repeatWithSeeds(15, async (log) => {
    lines.clear();
    sentRequests.clear();
    openSheet = undefined;
    isServiceReliable = true;
    await perform(() => {
      getSlip().actions.clearBetslip();
      queryClient.setQueryData(authUserKeys.settings(), { data: defaultUserSettings });
      queryClient.setQueryData(userLimitsKeys.limits(), []);
    });
    // Lets everything from the previous run end.
    await passTime(40_000);
    isServiceReliable = false;
    for (let stepCount = 0; stepCount < 30; stepCount++) {
      const step = oneOf(["pick a player", "pick a player", ...Object.keys(steps)]);
      log.push(step);
      await steps[step]();
      await passTime(oneOf([0, 0, 100, 700, 3000]));
      checkShownPayouts();
      if (happens(0.1)) await checkIsPlaceable(log);
    }
    await checkIsPlaceable(log);
  });
  queryClient.clear();
});
