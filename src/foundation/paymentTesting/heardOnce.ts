import type { OutcomeNotice } from "../money/types";
import { control, network, passTime, settle } from "../testing/badNetwork";
import { happens, oneOf } from "../testing/chance";
import type { appWith } from "./appRuns";

/**
 * Called as a message shows an outcome, with how many payments have moved money by it, and with what the message acknowledges
 * once it was read.
 */
export type Read = (moved: number, notices?: readonly OutcomeNotice[]) => void;

/** As `navigate` takes it. */
export type Opened = [name: string, params?: object];

type Payment = {
  /** As the ledger calls it, and the switch of its request. */
  kind: string;
  /** The player presses for it. */
  press: (read: Read) => void | Promise<void>;
};

type Player = {
  /** What the player presses for, in an order of their own. */
  payments: readonly Payment[];
  /** Looks at a screen that was opened to tell of a payment. */
  look: (screen: Opened, read: Read) => void;
  /** What makes the service's list of payments unreadable. */
  blind?: Record<string, string>;
};

type Line = { userId: string; kind: string; reference: string };

/** How many of the player's payments of these kinds stand. */
async function countBooked(userId: string, kinds: ReadonlySet<string>) {
  const lines: Line[] = (await control("ledger")).filter((line: Line) => line.userId === userId);
  const count = (...wanted: string[]) =>
    new Set(lines.flatMap((line) => (wanted.includes(line.kind) ? line.reference : []))).size;
  const booked = [...kinds].map((kind) => count(kind) - count(`${kind} refunded`, `${kind} rejected`));
  return booked.reduce((total, one) => total + one);
}

const fates = ["fine", "fine", "refused", "lost before", "lost after", "502 before", "502 after"];

/** Lets time pass for the app and the services until it is so, or for so many steps. */
async function passUntil(isSo: () => boolean, steps = Number.POSITIVE_INFINITY) {
  for (let step = 0; step < steps && !isSo(); step++) {
    await passTime();
    await control("clock", { steps: 1 });
    await settle();
  }
}

type Runs = Pick<ReturnType<typeof appWith<object>>, "app" | "userId" | "restart">;

/** In ms. The phone may sleep for days. */
const pauses = [11_000, 300_000, 3 * 3_600_000, 40 * 3_600_000];

/**
 * A player presses for payments, and the phone may end the app at any point of them, also while another app is in front.
 * What was pressed for is booked at most once, and heard of as often. `opened` holds the screens that the app has opened by
 * itself.
 */
export async function pressAndHear({ app, userId, restart }: Runs, player: Player, opened: Opened[], log: string[]) {
  const { payments, look, blind = {} } = player;
  const kinds = new Set(payments.map(({ kind }) => kind));
  const sight = Object.fromEntries(Object.keys(blind).map((name) => [name, "fine"]));
  const calm = { ...sight, ...Object.fromEntries([...kinds].map((kind) => [`money.${kind}`, "fine"])) };
  const before = await countBooked(userId(), kinds);
  let heard = 0;
  /** The presses since the player has last looked at a home. */
  let unsure = 0;
  for (let presses = 4; presses > 0; presses--) {
    const { kind, press } = oneOf(payments);
    network.isCalm = happens(0.5);
    await control("switches", { [`money.${kind}`]: [oneOf(fates)], ...(happens(0.8) ? sight : blind) });
    const read: number[] = [];
    // Perhaps for a code that the bank has sent by text message.
    const isAway = happens(0.5);
    await press((moved, notices = []) => {
      read.push(moved);
      if (!isAway) void app.markAcknowledged(...notices);
    });
    unsure++;
    if (isAway) app.phone.set({ appState: "background" });
    await settle();
    // Behind another app, nothing may be left to do.
    await passUntil(() => read.length > 0 || !jest.getTimerCount(), oneOf([0, 1, 3, 9, 99]));
    if (happens(0.5)) await jest.advanceTimersByTimeAsync(1000).then(settle);
    const told = isAway ? [] : read.splice(0);
    const isKilled = !told.length || happens(0.2);
    if (isKilled) await restart();
    log.push(`${kind}: ${told}, ${isAway ? "away" : "here"}, ${isKilled ? "killed" : "alive"}`);
    for (const moved of told) heard += moved;
    if (presses > 1 && happens(0.3)) continue;

    await control("switches", calm);
    network.isCalm = true;
    // A sleeping phone does nothing.
    await jest.advanceTimersByTimeAsync(11_000);
    jest.setSystemTime(Date.now() + oneOf(pauses));
    // On the home the app tells what they haven't heard of. Once would do.
    const news: number[] = [];
    for (let looks = unsure + 2; looks > 0; looks--) {
      let isOver = false;
      void app
        .notifyOfOutcomes(() => true)
        .then(() => {
          isOver = true;
        });
      await settle();
      await passUntil(() => isOver);
      for (const screen of opened.splice(0)) {
        const { length } = news;
        look(screen, (moved, notices = []) => {
          news.push(moved);
          void app.markAcknowledged(...notices);
        });
        await settle();
        await passUntil(() => news.length > length);
      }
    }
    for (const moved of news) heard += moved;
    log.push(`at home: ${news}`);
    expect(heard).toBe((await countBooked(userId(), kinds)) - before);
    expect(news.length).toBeLessThanOrEqual(unsure);
    unsure = 0;
  }
}
