import { appState } from "../../device/appState/appState";
import { logger } from "../logging/logger";
import { UserLeftError } from "../stores/userData";
import { findEnd } from "./moveMoney";
import { askForThisUser } from "./parts/askForThisUser";
import { findOpenWish, listOpenWishes } from "./parts/openWishes";
import { noteToldEffects } from "./parts/toldEffects";
import type { End, Movement, Wish } from "./types";

/** What the player reads of a wish. "requested" and "missing" may still turn out otherwise. */
export type Told = End<unknown>["is"] | "requested";

/** Waits until the player can read what the app shows. */
export const isInFront = () =>
  new Promise<void>((resolve) => {
    if (appState.get() === "active") return resolve();
    const stop = appState.onChange((state) => {
      if (state !== "active") return;
      stop();
      resolve();
    });
  });

/**
 * The player reads how a wish has ended, now or once the app is in front again. With that it is closed, and the same press is
 * a new wish. Whatever tells of an end calls this.
 */
export async function noteHeard(wish: Wish, told: Told) {
  const ask = askForThisUser();
  try {
    await ask(isInFront);
    const open = await findOpenWish(wish, ask);
    if (told === "done" || told === "refused") {
      await noteToldEffects(open?.held.ids ?? []);
      await open?.forget();
    } else if (told !== "unknown") await open?.noteTold(told === "requested" ? "done" : "refused");
  } catch (error) {
    if (!(error instanceof UserLeftError)) throw error;
  }
}

/**
 * How a wish has ended of which the player hasn't heard, or has heard otherwise. Undefined while nobody knows. `movementOf`
 * learns whether the request was answered.
 */
export async function findNews<Effect>(wish: Wish, movementOf: (isAnswered: boolean) => Movement<Effect>) {
  const ask = askForThisUser();
  const open = await findOpenWish(wish, ask);
  if (!open?.held.sentAt) return;
  const { told, endedAt, end: answer } = open.held;
  const found = await findEnd(movementOf(endedAt !== undefined));
  const isStillOpen = !!(await findOpenWish(wish, ask));
  if (!isStillOpen || !found) return;
  // The answer was clear, whatever can be found of it now.
  const isVague = found.is === "unknown" || found.is === "missing";
  const end: End<Effect> = answer && isVague ? { is: answer, effects: [] } : found;
  if (end.is === "unknown") return;
  if (told !== (end.is === "done" ? "done" : "refused")) return end;
  await open.forget();
}

/** The wishes of a kind that were answered, and of whose end the player hasn't heard. The newest come first. */
export async function findUnheard(kind: string) {
  const open = await listOpenWishes(askForThisUser());
  return open
    .filter(({ wish, held }) => wish[0] === kind && held.endedAt !== undefined && !held.told)
    .map(({ wish }) => wish)
    .reverse();
}

/** Looks how these have ended, and gives the way to tell it; undefined when there is nothing to tell. */
export type Teller = (wishes: Wish[]) => Promise<(() => void) | undefined>;

/** One for each kind that the player must hear of. The folder that moves the money fills it in. */
export const tellers: Partial<Record<string, Teller>> = {};

/**
 * Tells the first of what has ended while nobody looked: the app may have been closed, or the answer lost. `canTell` says
 * whether the player is still where nothing else is going on.
 */
export async function tellNews(canTell: () => boolean) {
  try {
    const open = await listOpenWishes(askForThisUser());
    for (const [kind, findNewsOf] of Object.entries(tellers)) {
      const ofKind = open.map(({ wish }) => wish).filter((wish) => wish[0] === kind);
      const tell = ofKind.length ? await findNewsOf?.(ofKind) : undefined;
      if (!canTell()) return;
      if (tell) return tell();
    }
  } catch (error) {
    if (!(error instanceof UserLeftError)) logger.warn("[Money]", "Nobody can say how payments have ended", error);
  }
}
