import type { OutcomeNotice } from "../money/types";
import { happens, oneOf } from "../testing/random";
import { control, network, passTime, waitForRequests } from "../testing/unreliableNetwork";
import type { appWith } from "./appRuns";

/**
 * Must be called when a message shows an outcome, with the number of payments that have succeeded according to it, and with the
 * notices that the message acknowledges.
 */
export type OnOutcomeShown = (moved: number, notices?: readonly OutcomeNotice[]) => void;

/** The arguments of `navigate`. */
export type Opened = [name: string, params?: object];

type Payment = {
  /** The name in the ledger, and of the switch for its request. */
  kind: string;
  /** Makes the payment. */
  press: (read: OnOutcomeShown) => void | Promise<void>;
};

type Scenario = {
  /** The payments that the player makes, in random order. */
  payments: readonly Payment[];
  /** Reads a screen that the app has opened to show an outcome. */
  readOutcomeScreen: (screen: Opened, read: OnOutcomeShown) => void;
  /** The switches that make the service's list of payments fail. */
  failingSwitches?: Record<string, string>;
};

type Line = { userId: string; kind: string; reference: string };

/** Returns how many of the player's payments are in the ledger and weren't refunded. */
async function countBooked(userId: string, kinds: ReadonlySet<string>) {
  const lines: Line[] = (await control("ledger")).filter((line: Line) => line.userId === userId);
  const count = (...wanted: string[]) =>
    new Set(lines.flatMap((line) => (wanted.includes(line.kind) ? line.reference : []))).size;
  const booked = [...kinds].map((kind) => count(kind) - count(`${kind} refunded`, `${kind} rejected`));
  return booked.reduce((total, one) => total + one);
}

const responses = [
  "fine",
  "fine",
  "refused",
  "lost before effect",
  "lost after effect",
  "502 before effect",
  "502 after effect",
];

/** Advances time for the app and the services until the condition is true, or for a number of steps. */
async function passUntil(isDone: () => boolean, steps = Number.POSITIVE_INFINITY) {
  for (let step = 0; step < steps && !isDone(); step++) {
    await passTime();
    await control("clock", { steps: 1 });
    await waitForRequests();
  }
}

type Runs = Pick<ReturnType<typeof appWith<object>>, "app" | "userId" | "restart">;

/** Times in ms for which the phone sleeps, up to days. */
const sleepTimes = [11_000, 300_000, 3 * 3_600_000, 40 * 3_600_000];

/**
 * A player makes payments, and the app may crash at any point, also in the background. Checks that each payment is booked at most
 * once, and that the player reads its outcome exactly as often. `opened` must contain the screens that the app has opened on its own.
 */
export async function checkOutcomesAreRead(
  { app, userId, restart }: Runs,
  player: Scenario,
  opened: Opened[],
  log: string[],
) {
  const { payments, readOutcomeScreen, failingSwitches = {} } = player;
  const kinds = new Set(payments.map(({ kind }) => kind));
  const listWorks = Object.fromEntries(Object.keys(failingSwitches).map((name) => [name, "fine"]));
  const allFine = { ...listWorks, ...Object.fromEntries([...kinds].map((kind) => [`money.${kind}`, "fine"])) };
  const before = await countBooked(userId(), kinds);
  let reported = 0;
  /** The number of presses since the player was last on a home screen. */
  let pressesSinceHome = 0;
  for (let presses = 4; presses > 0; presses--) {
    const { kind, press } = oneOf(payments);
    network.isReliable = happens(0.5);
    await control("switches", {
      [`money.${kind}`]: [oneOf(responses)],
      ...(happens(0.8) ? listWorks : failingSwitches),
    });
    const read: number[] = [];
    // The player may switch to another app, for example to read a code from the bank.
    const isAway = happens(0.5);
    await press((moved, notices = []) => {
      read.push(moved);
      if (!isAway) void app.markAcknowledged(...notices);
    });
    pressesSinceHome++;
    if (isAway) app.phone.set({ appState: "background" });
    await waitForRequests();
    // In the background there may be no timers left.
    await passUntil(() => read.length > 0 || !jest.getTimerCount(), oneOf([0, 1, 3, 9, 99]));
    if (happens(0.5)) await jest.advanceTimersByTimeAsync(1000).then(waitForRequests);
    const outcomes = isAway ? [] : read.splice(0);
    const isCrashed = !outcomes.length || happens(0.2);
    if (isCrashed) await restart();
    log.push(`${kind}: ${outcomes}, ${isAway ? "away" : "here"}, ${isCrashed ? "crashed" : "alive"}`);
    for (const moved of outcomes) reported += moved;
    if (presses > 1 && happens(0.3)) continue;

    await control("switches", allFine);
    network.isReliable = true;
    // A sleeping phone does nothing.
    await jest.advanceTimersByTimeAsync(11_000);
    jest.setSystemTime(Date.now() + oneOf(sleepTimes));
    // The home screen shows unread outcomes. It looks more often than necessary, to find outcomes that are shown twice.
    const readAtHome: number[] = [];
    for (let looks = pressesSinceHome + 2; looks > 0; looks--) {
      let isOver = false;
      void app
        .notifyOfOutcomes(() => true)
        .then(() => {
          isOver = true;
        });
      await waitForRequests();
      await passUntil(() => isOver);
      for (const screen of opened.splice(0)) {
        const { length } = readAtHome;
        readOutcomeScreen(screen, (moved, notices = []) => {
          readAtHome.push(moved);
          void app.markAcknowledged(...notices);
        });
        await waitForRequests();
        await passUntil(() => readAtHome.length > length);
      }
    }
    for (const moved of readAtHome) reported += moved;
    log.push(`at home: ${readAtHome}`);
    expect(reported).toBe((await countBooked(userId(), kinds)) - before);
    expect(readAtHome.length).toBeLessThanOrEqual(pressesSinceHome);
    pressesSinceHome = 0;
  }
}
