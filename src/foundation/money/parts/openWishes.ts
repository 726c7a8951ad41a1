import { storage } from "../../../device/storage/storage";
import { read, remove, save } from "../../storage/storage";
import type { Wish } from "../types";
import type { Ask } from "./askForThisUser";

/** Stored under the wish until the player has heard how it ended. All times are by this device's clock. */
type Stored = {
  /** When the user first pressed for it. */
  since: number;
  sentAt?: number;
  /** When this device learned of its end. */
  endedAt?: number;
  /** That end, unless the user went on from there, as on a payment page. */
  end?: "done" | "refused";
  /** What the service calls that which has come of it. */
  ids?: string[];
  /** What the player has read of it while it could still turn out otherwise. */
  told?: "done" | "refused";
};

/** Nobody waits longer for a slow service to carry out what has reached it, in milliseconds. */
const LONGEST_WORK = 10_000;

/** In milliseconds. What has no end by then will never get one: a payment page that nobody has paid on. */
const KEPT_FOR = 7 * 24 * 60 * 60 * 1000;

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

const PREFIX = "wish: ";
const keyOf = (wish: Wish) => PREFIX + JSON.stringify(wish);

function openWish(key: string, held: Stored, ask: Ask) {
  const write = (change: Partial<Stored>) => ask(() => save(key, Object.assign(held, change)));
  /** Gives whether it is still open: the player may have heard of it by now, also in another tab, and pressed anew. */
  const writeIfOpen = async (change: Partial<Stored>) => {
    const stored = await ask(() => read<Stored>(key));
    const isOpen = stored?.since === held.since;
    if (isOpen) await write(change);
    return isOpen;
  };
  return {
    held,
    age: () => ageOf(held),
    forget: () => ask(() => remove(key)),
    /** Until the request goes out, the device must know of it: this page may close at any moment. */
    noteSending: () =>
      write({ sentAt: noteNow(), endedAt: undefined, end: undefined, ids: undefined, told: undefined }),
    noteEnd: (end: Stored["end"], ids: string[]) => writeIfOpen({ endedAt: noteNow(), end, ids }),
    noteTold: (told: Stored["told"]) => writeIfOpen({ told }),
    /** For how many milliseconds what was sent may still be on its way. */
    unsettled: () => (held.sentAt ? unsettledFor(held.sentAt) : 0),
  };
}

export type OpenWish = ReturnType<typeof openWish>;

/** A wish whose end nobody knows, or of which the player hasn't heard. */
export async function findOpenWish(wish: Wish, ask: Ask) {
  const held = await read<Stored>(keyOf(wish));
  return held ? openWish(keyOf(wish), held, ask) : undefined;
}

/** All of them, the oldest first. */
export async function listOpenWishes(ask: Ask) {
  const keys = (await ask(async () => storage.getAllKeys())).filter((key) => key.startsWith(PREFIX));
  const open: { wish: Wish; held: Stored }[] = [];
  for (const key of keys) {
    const held = await ask(() => read<Stored>(key));
    const isKept = held && Date.now() - held.since < KEPT_FOR;
    if (isKept) open.push({ wish: JSON.parse(key.slice(PREFIX.length)), held });
    else await ask(() => remove(key));
  }
  return open.sort((one, other) => one.held.since - other.held.since);
}

/** The user presses for a new wish, or again for one that is still open. */
export async function press(wish: Wish, ask: Ask) {
  const key = keyOf(wish);
  const open = await read<Stored>(key);
  // Who has read that it is done wants it once more.
  const isOpen = open && open.told !== "done";
  const held = isOpen ? open : { since: noteNow() };
  if (!isOpen) await ask(() => save(key, held));
  // A full device stores nothing. Its user may pay all the same.
  const isStored = !!(await read(key));

  return {
    ...openWish(key, held, ask),

    /** What came of it before belongs to another wish. */
    beginAnew() {
      held.since = noteNow();
    },

    /**
     * What has become of it until its turn: nobody has sent it, somebody has and may not know its end, or it has ended since
     * this press.
     */
    async look() {
      const now = isStored ? await read<Stored>(key) : held;
      if (!now || now.endedAt !== held.endedAt) return "ended";
      return now.sentAt ? "sent" : "unsent";
    },
  };
}
