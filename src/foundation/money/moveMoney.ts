import { NoTurnError } from "../../device/otherPages/NoTurnError";
import { otherPages } from "../../device/otherPages/otherPages";
import { currentUser } from "../user";
import { whileMoneyMoves } from "./moving";
import { askForThisUser } from "./parts/askForThisUser";
import { attempt } from "./parts/attempt";
import { findOpenWish, type OpenWish, press } from "./parts/openWishes";
import { type End, type Movement, unknownEnd } from "./types";

/** So many milliseconds a press waits for others of its kind. What they are at may be the same wish. */
const LONGEST_WAIT = 90_000;

/** Lets one attempt of a kind go on at a time, over all tabs. A wish is forgotten once its end is known. */
async function inTurn<Effect>(movement: Movement<Effect>, wish: OpenWish, work: () => Promise<End<Effect>>) {
  const [kind] = movement.wish;
  const workToTheEnd = async () => {
    const end = await work();
    if (end.is === "done" || end.is === "refused") {
      movement.noteEnd?.(end);
      await wish.forget();
    }
    return end;
  };
  try {
    return await whileMoneyMoves(() =>
      otherPages.takeTurn(`money: ${kind}`, workToTheEnd, { waitsAtMost: LONGEST_WAIT }),
    );
  } catch (error) {
    if (error instanceof NoTurnError) return unknownEnd<Effect>();
    throw error;
  }
}

const countEffects = <Effect>(end: End<Effect>) => (end.is === "done" ? end.effects.length : 0);

/**
 * The way for everything that moves money. One wish is one payment, whatever the network does: what may have been sent is
 * looked for after a lost answer, and again before it is sent anew. Fails only with a `UserLeftError`.
 */
export function moveMoney<Effect>(movement: Movement<Effect>): Promise<End<Effect>> {
  const { foundWithin = 0, repeatedAfter } = movement;
  const ask = askForThisUser();
  return ask(async () => {
    const wish = await press(movement.wish, ask);
    const { send, search } = attempt(movement, ask, wish.age);
    return inTurn(movement, wish, async () => {
      const before = await wish.look();
      // Two presses for one wish: the other one has sent it, and whoever pressed knows by now how it ended.
      if (before.is === "ended") return search(foundWithin, repeatedAfter);
      if (before.is === "sent") {
        const earlier = await search(Math.max(foundWithin, before.unsettled), repeatedAfter);
        if (earlier.is === "done" || earlier.is === "unknown") return earlier;
        if (repeatedAfter !== undefined && wish.age() > repeatedAfter) wish.beginAnew();
      }
      // An expired token would read as a refusal.
      await ask(() => currentUser.getSession());
      await wish.noteSending();
      const answered = await send();
      if (!answered) return search(foundWithin);
      if (before.is === "unsent") return answered;
      // An earlier request may have taken effect only now. It may even be the reason for a refusal.
      const found = await search();
      return countEffects(found) > countEffects(answered) ? found : answered;
    });
  });
}

/** Stands in for the request of a movement that is only looked for. */
export const neverSent = () => Promise.reject(new Error("Only looked for"));

/** Finds the end of a wish that an earlier run of the app has left open. Sends nothing. Undefined when none is open. */
export function findEnd<Effect>(movement: Movement<Effect>): Promise<End<Effect> | undefined> {
  const ask = askForThisUser();
  return ask(async () => {
    const wish = await findOpenWish(movement.wish, ask);
    return wish && inTurn(movement, wish, () => attempt(movement, ask, wish.age).search(movement.foundWithin));
  });
}
