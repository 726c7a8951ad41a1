import type { OutcomeNotice } from "../money/types";
import type { appWith } from "./appRuns";
import { control, network, passTime, settle } from "./badNetwork";
import { happens, oneOf } from "./chance";

/** Called as a message shows an outcome, with whether money has moved, and with what the message acknowledges once it was read. */
export type Read = (hasMoved: boolean, notices?: readonly OutcomeNotice[]) => void;

/** As `navigate` takes it. */
export type Opened = [name: string, params?: object];

type Payment = {
  /** As the ledger calls it, and the switch of its request. */
  kind: string;
  /** The player presses for it. */
  press: (read: Read) => void | Promise<void>;
  /** The player looks at a screen that was opened to tell of it. */
  look: (screen: Opened, read: Read) => void;
  /** What makes the service's list of it unreadable. */
  blind?: Record<string, string>;
};

type Line = { userId: string; kind: string; reference: string };

/** How many of the player's payments stand. */
async function countBooked(userId: string, kind: string) {
  const lines: Line[] = (await control("ledger")).filter((line: Line) => line.userId === userId);
  const count = (...kinds: string[]) =>
    new Set(lines.flatMap((line) => (kinds.includes(line.kind) ? line.reference : []))).size;
  return count(kind) - count(`${kind} refunded`, `${kind} rejected`);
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

/**
 * A player presses for payments, and the phone may end the app at any point of them, also while another app is in front.
 * What was pressed for is booked at most once, and heard of as often. `opened` holds the screens that the app has opened by
 * itself.
 */
export async function pressAndHear({ app, userId, restart }: Runs, payment: Payment, opened: Opened[], log: string[]) {
  const { kind, press, look, blind = {} } = payment;
  const sight = Object.fromEntries(Object.keys(blind).map((name) => [name, "fine"]));
  const before = await countBooked(userId(), kind);
  let heard = 0;
  for (let presses = 0; presses < 3; presses++) {
    network.isCalm = happens(0.5);
    await control("switches", { [`money.${kind}`]: [oneOf(fates)], ...(happens(0.8) ? sight : blind) });
    const read: boolean[] = [];
    // Perhaps for a code that the bank has sent by text message.
    const isAway = happens(0.5);
    await press((hasMoved, notices = []) => {
      read.push(hasMoved);
      if (!isAway) void app.markAcknowledged(...notices);
    });
    if (isAway) app.phone.set({ appState: "background" });
    await settle();
    // Behind another app, nothing may be left to do.
    await passUntil(() => read.length > 0 || !jest.getTimerCount(), oneOf([0, 1, 3, 9, 99]));
    if (happens(0.5)) await jest.advanceTimersByTimeAsync(1000).then(settle);
    const told = isAway ? [] : read.splice(0);
    const isKilled = !told.length || happens(0.2);
    if (isKilled) await restart();
    log.push(`${kind}: ${told}, ${isAway ? "away" : "here"}, ${isKilled ? "killed" : "alive"}`);

    await control("switches", { [`money.${kind}`]: "fine", ...sight });
    network.isCalm = true;
    await jest.advanceTimersByTimeAsync(oneOf([11_000, 300_000]));
    // On the home the app tells what they haven't heard of. Once would do.
    const news: boolean[] = [];
    for (let looks = 0; looks < 3; looks++) {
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
        look(screen, (hasMoved, notices = []) => {
          news.push(hasMoved);
          void app.markAcknowledged(...notices);
        });
        await settle();
        await passUntil(() => news.length > length);
      }
    }
    log.push(`at home: ${news}`);
    heard += [...told, ...news].filter(Boolean).length;
    expect(heard).toBe((await countBooked(userId(), kind)) - before);
    expect(news.length).toBeLessThanOrEqual(1);
  }
}
