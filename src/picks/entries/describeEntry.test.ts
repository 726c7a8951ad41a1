import { describeEntry } from "./describeEntry";
import type { ListedEntry } from "./entryFigures";

const tier = (numberOfPicks: number, multiplier: number) => ({ numberOfPicks, multiplier, toWin: multiplier * 10 });

const dynamic = {
  gameMode: "DYNAMIC",
  dynamicMultipliers: [tier(3, 1), tier(3, 4), tier(2, 0.5), tier(2, 2)],
};
const group = { gameType: "P2P", initialMultiplier: 6, multiplier: 6 };

/** Three picks for $10, of which the last one is as told. */
const anEntry = ({ last, ...entry }: { last?: object } & object) =>
  ({
    status: "SETTLED",
    gameMode: "PERFECT",
    gameType: "HOUSE",
    currency: "USD",
    amount: 10,
    toWin: 30,
    initialMultiplier: 6,
    multiplier: 3,
    picks: [{}, {}, last ?? {}].map((pick) => ({ projection: { type: "REGULAR" }, result: "WIN", ...pick })),
    ...entry,
  }) as unknown as ListedEntry;

const voided = { result: "VOID" };
const tied = { result: "VOID", voidType: "TIE" };
const revived = { result: "VOID", voidType: "REVIVE" };
const open = { status: "PENDING", result: null };
const won = { result: "WIN" };
const wonTier = { ...dynamic, ...won, winningDynamicMultiplier: tier(3, 4) };

test.each<[string, object, says: string]>([
  ["open", open, "Perfect Play: open, 6x, To win $30"],
  ["open, Dynamic", { ...open, ...dynamic }, "Dynamic Play: open, 1x-4x, Win up to $40"],
  ["open, Dynamic, one voided", { ...open, ...dynamic, last: voided }, "Dynamic Play: open, 0.5x-2x, Win up to $20"],
  ["open, in a group", { ...open, ...group }, "Perfect Group Play: open, 6x, To win $30"],
  ["won", won, "Perfect Play: won, 6x, Paid $30"],
  ["won, one tied", { ...won, last: tied }, "Perfect Play: won, 3x, Paid $30"],
  [
    "won, one revived, with promotional money",
    { ...won, last: revived, currency: "FRE" },
    "Perfect Play: won, 3x, Paid $30",
  ],
  ["won, Dynamic", wonTier, "Dynamic Play: won, 4x, Paid $40"],
  ["won, in a group, one voided", { ...won, ...group, last: voided }, "Perfect Group Play: won, 6x, Paid $30"],
  ["lost", { result: "LOSS" }, "Perfect Play: lost, 6x, Paid --"],
  ["void", { result: "VOID", last: voided }, "Perfect Play: refunded, 6x, Refunded $10"],
  ["cancelled", { status: "CANCELED", result: null }, "Perfect Play: refunded, 6x, Refunded $10"],
  ["being cancelled", { status: "CANCEL_REQUESTED", result: null }, "Perfect Play: open, 6x, To win $30"],
])("an entry that is %s", (_, change, says) => {
  const { title, badge, multiplier, caption, amount } = describeEntry(anEntry(change));
  expect(`${title}: ${badge}, ${multiplier}, ${caption} ${amount}`).toBe(says);
});
