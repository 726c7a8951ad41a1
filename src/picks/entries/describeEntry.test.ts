import { aDynamicMultiplier, anEntry, aPick } from "../../../local-backend/world/picks/records.ts";
import { describeEntry } from "./describeEntry";

type Changes = Parameters<typeof anEntry>[0] & { lastPick?: Parameters<typeof aPick>[0] };

// The arguments are the number of picks, how many of them win, and the multiplier.
const wonTier = aDynamicMultiplier(3, 3, 4);
const dynamic: Changes = {
  gameMode: "DYNAMIC",
  dynamicMultipliers: [
    aDynamicMultiplier(3, 2, 1),
    wonTier,
    aDynamicMultiplier(2, 1, 0.5),
    aDynamicMultiplier(2, 2, 2),
  ],
};
const groupPlay: Changes = { gameType: "P2P", initialMultiplier: 6, multiplier: 6 };

/**
 * Three picks for $10, placed at 6x. `lastPick` changes the last one. The current multiplier is another one, 3x, so that the texts
 * show which of the two they contain.
 */
const entryWith = ({ lastPick, ...changes }: Changes) =>
  anEntry({
    status: "SETTLED",
    initialMultiplier: 6,
    multiplier: 3,
    toWin: 30,
    picks: [{}, {}, lastPick].map((pick) => aPick({ result: "WIN", ...pick })),
    ...changes,
  });

const voided = { result: "VOID" } as const;
const tied = { result: "VOID", voidType: "TIE" } as const;
const revived = { result: "VOID", voidType: "REVIVE" } as const;
const open = { status: "PENDING", result: null } as const;
const won = { result: "WIN" } as const;
const wonDynamic: Changes = { ...dynamic, ...won, winningDynamicMultiplier: wonTier };

test.each<[name: string, changes: Changes, texts: string]>([
  ["open", open, "Perfect Play: open, 6x, To win $30"],
  ["open, Dynamic", { ...open, ...dynamic }, "Dynamic Play: open, 1x-4x, Win up to $40"],
  [
    "open, Dynamic, one voided",
    { ...open, ...dynamic, lastPick: voided },
    "Dynamic Play: open, 0.5x-2x, Win up to $20",
  ],
  ["open, in a group", { ...open, ...groupPlay }, "Perfect Group Play: open, 6x, To win $30"],
  ["won", won, "Perfect Play: won, 6x, Paid $30"],
  ["won, one tied", { ...won, lastPick: tied }, "Perfect Play: won, 3x, Paid $30"],
  [
    "won, one revived, with promotional money",
    { ...won, lastPick: revived, currency: "FRE" },
    "Perfect Play: won, 3x, Paid $30",
  ],
  ["won, Dynamic", wonDynamic, "Dynamic Play: won, 4x, Paid $40"],
  ["won, in a group, one voided", { ...won, ...groupPlay, lastPick: voided }, "Perfect Group Play: won, 6x, Paid $30"],
  ["lost", { result: "LOSS" }, "Perfect Play: lost, 6x, Paid --"],
  ["void", { result: "VOID", lastPick: voided }, "Perfect Play: refunded, 6x, Refunded $10"],
  ["cancelled", { status: "CANCELED", result: null }, "Perfect Play: refunded, 6x, Refunded $10"],
  ["in an unknown state, without a result", { status: null, result: null }, "Perfect Play: open, 6x, To win $30"],
  ["settled, without a result", { result: null }, "Perfect Play: open, 6x, To win $30"],
  ["won, without its figures", { ...won, toWin: null, initialMultiplier: null }, "Perfect Play: won, --, Paid --"],
  ["being cancelled", { status: "CANCEL_REQUESTED", result: null }, "Perfect Play: open, 6x, To win $30"],
])("the texts of an entry that is %s", (_, changes, texts) => {
  const { title, badge, multiplier, payoutCaption, payout } = describeEntry(entryWith(changes));
  expect(`${title}: ${badge}, ${multiplier}, ${payoutCaption} ${payout}`).toBe(texts);
});
