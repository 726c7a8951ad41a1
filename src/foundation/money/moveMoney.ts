import { NoTurnError } from "../../device/otherPages/NoTurnError";
import { otherPages } from "../../device/otherPages/otherPages";
import type { GenericError } from "../rest/errors";
import { currentUser } from "../user";
import { whileMoneyMoves } from "./moving";
import { askForThisUser } from "./parts/askForThisUser";
import { attempt } from "./parts/attempt";
import { findOpenWish, type OpenWish, press } from "./parts/openWishes";
import { noteToldEffects } from "./parts/toldEffects";
import { repetitions } from "./repetitions";
import { type End, type Movement, unknownEnd } from "./types";

/** So many milliseconds a press waits for others of its kind. What they are at may be the same wish. */
const LONGEST_WAIT = 90_000;

/** In milliseconds. The player has heard of the end, and nobody waits but who pays once more. */
const LOOK_BEHIND = 5000;

const HTTP_UNAUTHORIZED = 401;

const effectsOf = <Effect>(end: End<Effect>) => (end.is === "done" ? end.effects : []);

/** Without a session nothing was carried out, and nobody could look. */
const isForWantOfSession = ({ refusal }: { refusal?: GenericError }) =>
  refusal?.status === HTTP_UNAUTHORIZED || !currentUser.getState().session?.access_token;

type Work<Effect> = {
  end: End<Effect>;
  /** Goes on once the end is told. */
  lookBehind?: () => Promise<End<Effect>>;
};

/** Lets one attempt of a kind go on at a time, over all tabs. */
const inTurn = <Effect>(movement: Movement<Effect>, wish: OpenWish, work: () => Promise<Work<Effect>>) =>
  new Promise<End<Effect>>((resolve, reject) => {
    const { wish: wanted, idOf = () => undefined, noteEnd, leadsOn = () => false } = movement;
    const idsOf = (end: End<Effect>) => effectsOf(end).flatMap((effect) => idOf(effect) ?? []);
    const goesOn = (end: End<Effect>) => effectsOf(end).some(leadsOn);
    const workToTheEnd = async () => {
      const { end, lookBehind } = await work();
      if (end.is === "done" || end.is === "refused") {
        noteEnd?.(end);
        await wish.noteEnd(goesOn(end) ? undefined : end.is, idsOf(end));
      }
      resolve(end);
      const all = (await lookBehind?.()) ?? end;
      const times = effectsOf(all).length;
      const isHeard = all !== end && times && !(await wish.noteEnd(goesOn(all) ? undefined : "done", idsOf(all)));
      if (isHeard) await noteToldEffects(idsOf(all));
      if (times > 1) repetitions.tell({ kind: wanted[0], times });
    };
    whileMoneyMoves(() =>
      otherPages.takeTurn(`money: ${wanted[0]}`, workToTheEnd, { waitsAtMost: LONGEST_WAIT }),
    ).catch((error) => (error instanceof NoTurnError ? resolve(unknownEnd()) : reject(error)));
  });

/**
 * The way for everything that moves money. One wish is one payment, whatever the network does: what may have been sent is
 * looked for after a lost answer, and again before it is sent anew. Fails only with a `UserLeftError`.
 */
export function moveMoney<Effect>(movement: Movement<Effect>): Promise<End<Effect>> {
  const { foundWithin = 0, repeatedAfter, mayBeEcho } = movement;
  const ask = askForThisUser();
  return ask(async () => {
    const wish = await press(movement.wish, ask);
    const { send, search } = attempt(movement, ask, wish);
    return inTurn(movement, wish, async () => {
      const before = await wish.look();
      // Two presses for one wish: the other one has sent it, and whoever pressed knows by now how it ended.
      if (before === "ended")
        return { end: await search({ patience: foundWithin, oldest: repeatedAfter, withTold: true }) };
      if (before === "sent") {
        const earlier = await search({ patience: Math.max(foundWithin, wish.unsettled()), oldest: repeatedAfter });
        if (earlier.is === "done" || earlier.is === "unknown") return { end: earlier };
        if (repeatedAfter !== undefined && wish.age() > repeatedAfter) wish.beginAnew();
      }
      // An expired token would read as a refusal.
      await ask(() => currentUser.getSession());
      await wish.noteSending();
      const answered = await send();
      if (!answered) return { end: await search({ patience: foundWithin }) };
      if (answered.is === "done") return { end: answered, lookBehind: () => search({ patience: LOOK_BEHIND }) };
      if (answered.is !== "refused" || isForWantOfSession(answered)) return { end: answered };
      // Browsers and phones repeat a request by themselves. What is refused may be the repetition, for what the first has done.
      const patience = answered.refusal && mayBeEcho?.(answered.refusal) ? foundWithin : 0;
      const found = await search({ patience });
      return { end: found.is === "done" || found.is === "unknown" ? found : answered };
    });
  });
}

/** Stands in for the request of a movement that is only looked for. */
export const neverSent = () => Promise.reject(new Error("Only looked for"));

/** Finds the end of a wish that is still open. Sends nothing. Undefined when none is. */
export function findEnd<Effect>(movement: Movement<Effect>): Promise<End<Effect> | undefined> {
  const ask = askForThisUser();
  return ask(async () => {
    const wish = await findOpenWish(movement.wish, ask);
    if (!wish) return;
    const { search } = attempt(movement, ask, wish);
    const patience = Math.max(movement.foundWithin ?? 0, wish.unsettled());
    return inTurn(movement, wish, async () => ({ end: await search({ patience }) }));
  });
}
