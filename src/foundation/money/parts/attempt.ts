import { sleep } from "../../effects/scheduling";
import { logger } from "../../logging/logger";
import { isRefusal } from "../../rest/errors";
import { UserLeftError } from "../../stores/userData";
import { type End, type Later, type Movement, unknownEnd } from "../types";
import type { Ask } from "./askForThisUser";
import type { OpenWish } from "./openWishes";
import { readToldEffects } from "./toldEffects";

/** So many milliseconds may lie between a service's clock and that of its records. */
const CLOCK_SLACK = 2000;

const SEARCH_PAUSE = 1000;

const hasFound = <Effect>(end: End<Effect>) => "effects" in end && end.effects.length > 0;

type Search = {
  /** So many milliseconds it goes on until something is found. */
  patience?: number;
  /** Milliseconds. What is older doesn't count. */
  oldest?: number;
  /** Whether also that counts which the player has heard of. */
  withTold?: boolean;
};

/** The two ways to learn how a movement ends. */
export function attempt<Effect>(movement: Movement<Effect>, ask: Ask, { age: ageOfWish, held }: OpenWish) {
  const { wish, send, find, idOf = () => undefined, judge, later } = movement;

  function goWithout(error: unknown) {
    if (error instanceof UserLeftError) throw error;
    logger.warn("[Money]", `No answer about a wish: ${wish[0]}`, error);
  }

  function follow(effect: Effect, { pauses, read, listen }: Later<Effect>) {
    let stop: (() => void) | undefined;
    const decided = new Promise<Effect>((resolve, reject) => {
      let newest = effect;
      const isDecided = () => judge(newest) !== "undecided";
      const learn = (change: (known: Effect) => Effect) => {
        if (isDecided()) return;
        newest = change(newest);
        if (isDecided()) resolve(newest);
      };
      const look = async () => {
        for (const pause of pauses) {
          await sleep(pause);
          if (isDecided()) return;
          const seen = await ask(() => read(newest)).catch(goWithout);
          if (seen) learn(() => seen);
        }
      };
      stop = listen?.(learn);
      void look().then(() => resolve(newest), reject);
    });
    return decided.finally(() => stop?.());
  }

  async function decide(effects: Effect[]): Promise<End<Effect>> {
    const known = await Promise.all(
      effects.map((effect) => (later && judge(effect) === "undecided" ? follow(effect, later) : effect)),
    );
    if (known.some((effect) => judge(effect) === "undecided")) return unknownEnd(known);
    const done = known.filter((effect) => judge(effect) === "done");
    return done.length ? { is: "done", effects: done } : { is: "refused", effects: known };
  }

  async function searchOnce({ oldest = Number.POSITIVE_INFINITY, withTold = false }: Search): Promise<End<Effect>> {
    const askedAt = ageOfWish() + CLOCK_SLACK;
    const found = await ask(find).catch(goWithout);
    if (!found) return unknownEnd();
    const answeredBy = ageOfWish() + CLOCK_SLACK;
    const told = withTold ? [] : await readToldEffects();
    const isAmong = (ids: readonly string[], effect: Effect) => ids.includes(idOf(effect) ?? "");
    const isKnown = (effect: Effect) => isAmong(held.ids ?? [], effect);
    const alike = found.filter(
      ({ effect, age = 0 }) => isKnown(effect) || (!isAmong(told, effect) && age <= Math.min(answeredBy, oldest)),
    );
    // It exists, and isn't listed yet.
    if (held.ids?.length && !alike.some(({ effect }) => isKnown(effect))) return unknownEnd();
    if (!alike.length) return { is: "missing" };
    // An answer that was long under way, or without a time, doesn't tell old from new.
    const isClear = alike.every(({ effect, age = Number.POSITIVE_INFINITY }) => isKnown(effect) || age <= askedAt);
    return isClear ? decide(alike.map(({ effect }) => effect)) : unknownEnd();
  }

  return {
    /** Gives nothing when the answer is lost. */
    async send(): Promise<End<Effect> | undefined> {
      try {
        return await decide([await ask(send)]);
      } catch (error) {
        if (isRefusal(error)) return { is: "refused", refusal: error, effects: [] };
        goWithout(error);
      }
    },

    /** Looks for what has come of the wish. */
    async search({ patience = 0, ...search }: Search = {}) {
      const begin = performance.now();
      let end = await searchOnce(search);
      while (!hasFound(end) && performance.now() - begin < patience) {
        await sleep(SEARCH_PAUSE);
        end = await searchOnce(search);
      }
      return end;
    },
  };
}
