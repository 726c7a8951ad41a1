import { otherTabs } from "../../device/tabs/tabs";
import { happens, oneOf } from "../testing/random";
import { clearDevice, repeatWithSeeds } from "../testing/randomRuns";
import {
  controlBackend,
  network,
  passTime,
  readBackend,
  resetBackend,
  runServices,
  stopClock,
  waitForRequests,
} from "../testing/unreliableNetwork";

type Tab = typeof import("./testing/tab");

const usernames: Record<string, string> = { 1001: "jordan", 1002: "casey" };
const { accessTokens } = runServices("wallet", "fantasy");
let userId: string;
let tabs: Tab[];
let picks: Awaited<ReturnType<Tab["readPicks"]>>;

function openTab() {
  let tab: Tab | undefined;
  jest.isolateModules(() => {
    tab = require("./testing/tab");
  });
  if (!tab) throw new Error("No tab");
  tab.shareLocks(otherTabs.withLock);
  return tab;
}

function signIn(id: string) {
  userId = id;
  clearDevice();
  for (const tab of tabs) tab.signIn({ sub: id, preferred_username: usernames[id] }, accessTokens[id]);
}

const openTabs = () => {
  tabs = [openTab(), openTab(), openTab()];
  signIn("1001");
};

beforeAll(async () => {
  await resetBackend();
  openTabs();
  picks = await tabs[0].readPicks();
  stopClock();
});

/** The service decides about deposits at once, about entries perhaps later. */
const kinds = [
  { name: "deposit", cents: 700, press: (tab: Tab) => tab.deposit(7) },
  { name: "entry", cents: -200, press: (tab: Tab) => tab.placeEntry(2, picks) },
];
type Kind = (typeof kinds)[number];

/** Returns how often the user has made this payment, according to the ledger. */
async function countPayments({ name, cents }: Kind) {
  const ledger: { userId: string; kind: string; cents: number }[] = await readBackend("ledger");
  // A refund has its own line, with the opposite amount.
  const lines = ledger.filter((line) => line.userId === userId && line.kind.startsWith(name));
  return lines.reduce((total, line) => total + line.cents, 0) / cents;
}

/** What happens to a request: values of the back end's switches. */
const scenarios = [
  "fine",
  "refused",
  "lost before effect",
  "lost after effect",
  "500 after effect",
  "502 before effect",
  "502 after effect",
  "closed before effect",
];
/**
 * Returns what happens to each of the next two requests. After "closed after effect" the network repeats the request, and only the
 * response to the repetition can arrive.
 */
const nextScenarios = () =>
  happens(0.1) ? ["closed after effect", oneOf(scenarios)] : [oneOf(scenarios), oneOf(scenarios)];
const decisions = ["accepted", "processing, then accepted", "processing, then rejected"];

/** Each run ends before the access tokens expire after five minutes. */
let endOfRun = 0;

/** The user presses until the payment has succeeded. The network is bad at first. */
async function payUntilDone(kind: Kind, log: string[]): Promise<void> {
  const countBefore = await countPayments(kind);
  network.repetitions = 0;
  for (let press = 1; Date.now() < endOfRun; press++) {
    network.isReliable = press > 3;
    await controlBackend("switches", {
      [`money.${kind.name}`]: network.isReliable ? "fine" : nextScenarios(),
      "fantasy.createEntry": network.isReliable ? "accepted" : oneOf(decisions),
    });

    const outcomes: string[] = [];
    const pressedTabs = tabs.slice(0, happens(0.3) ? 2 : 1);
    let runningCount = pressedTabs.length;
    for (const tab of pressedTabs)
      void kind
        .press(tab)
        .catch((error) => error.name)
        .then((outcome) => outcomes.push(outcome))
        .finally(() => runningCount--);
    await waitForRequests();

    const canInterrupt = runningCount === pressedTabs.length && !network.isReliable;
    const hasCrashed = canInterrupt && happens(0.2);
    const hasSignedOut = canInterrupt && !hasCrashed && happens(0.1);
    if (hasCrashed) {
      // The user goes on in another tab, which knows only what is stored about the payment.
      tabs[0].restart();
      tabs = [tabs[2], tabs[1], tabs[0]];
      runningCount--; // the payment of the closed page never ends
    }
    if (hasSignedOut) signIn(userId === "1001" ? "1002" : "1001");
    while (runningCount) await passTime();
    log.push(
      `${kind.name}: ${[...outcomes, hasCrashed && "crash", hasSignedOut && "another user"].filter(Boolean).join(", ")}`,
    );

    if (hasSignedOut) {
      expect(new Set(outcomes)).toEqual(new Set(["SignedOutError"]));
      await jest.advanceTimersByTimeAsync(5000);
      return payUntilDone(kind, log);
    }
    if (outcomes.includes("done")) {
      // The app reports duplicates as soon as it finds them.
      network.isReliable = true;
      for (let second = 0; second < 60; second++) await jest.advanceTimersByTimeAsync(1000).then(waitForRequests);
      // A tab counts its payment once, unless it has reported duplicates. So the highest count is that of the tab that found them.
      const knownPaymentCount = Math.max(...tabs.map((tab) => tab.takeKnownPaymentCount()));
      return expect((await countPayments(kind)) - countBefore).toBe(knownPaymentCount);
    }
    const paymentCount = (await countPayments(kind)) - countBefore;
    if (outcomes.length && !outcomes.includes("unknown")) expect(paymentCount).toBe(0);
    expect(paymentCount).toBeLessThanOrEqual(1 + network.repetitions);
    expect(press).toBeLessThan(8);
  }
}

test("no payment is made twice unnoticed, and no outcome is reported wrongly", () =>
  repeatWithSeeds(10, async (log) => {
    await resetBackend();
    // The reset back end reuses its ids, and its clock goes back.
    openTabs();
    endOfRun = Date.now() + 280_000;
    const kind = oneOf(kinds);
    await payUntilDone(kind, log);
    await jest.advanceTimersByTimeAsync(5000);
    await payUntilDone(kind, log);
  }));
