import { read, remove, save } from "../../storage/storage";
import type { Wish } from "../types";
import type { Ask } from "./askForThisUser";

/** Stored under the wish until its end is known. All times are by this device's clock. */
type Stored = {
  /** When the user first pressed for it. */
  since: number;
  sentAt?: number;
};

/** Nobody waits longer for a slow service to carry out what has reached it, in milliseconds. */
const LONGEST_WORK = 10_000;

/** What this run has noted, by a clock that nobody can set; under the time that the other one showed. */
const notedAt = new Map<number, number>();

function noteNow() {
  const now = Date.now();
  notedAt.set(now, performance.now());
  return now;
}

/**
 * How long ago it was first pressed for. Sleep stops the one clock. The other may have been set in the meantime, as phones
 * do when they find their network again. With too short a time, what has come of the wish would count as older.
 */
function ageOf({ since }: Stored) {
  const byClock = Date.now() - since;
  const pressed = notedAt.get(since);
  if (pressed !== undefined) return Math.max(byClock, performance.now() - pressed);
  return byClock < 0 ? Number.POSITIVE_INFINITY : byClock;
}

/** For how long a request may still be on its way. With too short a time, it would be sent again meanwhile. */
function unsettledFor(sentAt: number) {
  const sent = notedAt.get(sentAt);
  const sentFor = sent === undefined ? Date.now() - sentAt : performance.now() - sent;
  return Math.min(LONGEST_WORK, LONGEST_WORK - sentFor);
}

const keyOf = (wish: Wish) => `wish: ${JSON.stringify(wish)}`;

const openWish = (key: string, stored: Stored, ask: Ask) => ({
  age: () => ageOf(stored),
  forget: () => ask(() => remove(key)),
});

export type OpenWish = ReturnType<typeof openWish>;

/** A wish that was left without an end. */
export async function findOpenWish(wish: Wish, ask: Ask) {
  const stored = await read<Stored>(keyOf(wish));
  return stored ? openWish(keyOf(wish), stored, ask) : undefined;
}

/** The user presses for a new wish, or again for one that is still open. */
export async function press(wish: Wish, ask: Ask) {
  const key = keyOf(wish);
  const open = await read<Stored>(key);
  const stored = open ?? { since: noteNow() };
  if (!open) await ask(() => save(key, stored));
  // A full device stores nothing. Its user may pay all the same.
  const isStored = !!(await read(key));

  return {
    ...openWish(key, stored, ask),

    /** What came of it before belongs to another wish. */
    beginAnew() {
      stored.since = noteNow();
    },

    /** Until the request goes out, the device must know of it: this page may close at any moment. */
    noteSending: () => ask(() => save(key, { ...stored, sentAt: noteNow() })),

    /**
     * What has become of it until its turn: nobody has sent it, somebody has and may not know its end, or it has ended since
     * this press. `unsettled` tells for how many milliseconds what was sent may still be on its way.
     */
    async look() {
      const now = isStored ? await read<Stored>(key) : stored;
      if (!now) return { is: "ended" } as const;
      if (!now.sentAt) return { is: "unsent" } as const;
      return { is: "sent", unsettled: unsettledFor(now.sentAt) } as const;
    },
  };
}
