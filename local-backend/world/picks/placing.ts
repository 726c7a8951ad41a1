/*
 * Checks a new entry, charges its stake and adds it to the shared list of entries. All checks come
 * before the first change to a balance, so a rejection leaves the wallet, the limits and the list
 * as they were. The entry is built before the charge because the payment refers to its id.
 */
import { isExcluded, type User } from "../users.ts";
import { changeBalance, chargeStake, countTowardsLimits, getRemainingLimit, toCents } from "../wallets.ts";
import { buildEntry, buildPick, type Entry, entries, noStake, type Rejection } from "./entries.ts";
import { entryRules, findPicks, minAmount, validate } from "./rules.ts";
import type { Entry as EntryInput, EntryRulesOutput, PickInput } from "./schema.ts";

const maxOpenGroupEntries = 25;

const reject = (reasonCode: number, reasonText: string): Rejection => ({ reasonCode, reasonText });

/**
 * The first check that fails decides the code, and undefined means that the entry can be placed.
 * The later checks need the first one, which ensures that amount, currency and picks are there.
 */
function rejectionOf(user: User, entry: EntryInput, rule: EntryRulesOutput): Rejection | undefined {
  const { amount, currency, picks, geoInformation, username } = entry;
  // The amount must stay the same when converted to cents and back. Zero and an empty list of
  // picks fail here too.
  if (!amount || amount !== toCents(amount) / 100 || !currency || !picks?.length || username !== user.username)
    return reject(400, "The entry is incomplete.");
  if (!geoInformation?.geoToken) return reject(400, "Your location could not be confirmed.");
  if (isExcluded(user)) return reject(105, "You have chosen to take a break.");
  if (!user.flags.USER_KYC) return reject(121, "Your account has not been verified.");
  if (new Set(picks.map(({ playerId }) => playerId)).size < picks.length)
    return reject(104, "A player can be picked only once.");
  const [error] = validate({ rule, picks, amount, currency }).errors ?? [];
  if (error) {
    // The validation has one code for amounts that are too low and too high.
    const isAmountTooHigh = error.code === 102 && amount > minAmount;
    // Code 102 becomes 109 above the minimum and stays 102 at or below it. An error without a code
    // is reported as 105.
    return reject(isAmountTooHigh ? 109 : (error.code ?? 105), error.message ?? "");
  }
  const cents = toCents(amount);
  if (cents > getRemainingLimit(user, "entry")) return reject(109, "The amount is above your own limit.");
  // With real 500, bonus 700 and free 900, a FRE entry can cost 900 cents and one in another
  // currency 1200.
  const { real, bonus, free } = user.fantasyWallet;
  if (cents > (currency === "FRE" ? free : real + bonus))
    return reject(103, "There is not enough money in your wallet.");
  const openGroupEntries = entries.filter(
    ({ userId, gameType, status }) => userId === user.id && gameType === "P2P" && status === "PENDING",
  );
  if (rule.gameType === "P2P" && openGroupEntries.length >= maxOpenGroupEntries)
    return reject(270, `You can have ${maxOpenGroupEntries} open group entries at a time.`);
}

/**
 * An input whose event, player, line or outcome is missing is left out without an error.
 */
const toPicks = (inputs: readonly PickInput[]) =>
  findPicks(inputs).flatMap(({ input, event, player, line }) =>
    event && player && line && input.outcome ? [buildPick(event, player, line, input.outcome)] : [],
  );

/** Charges a new entry's stake, and adds the entry to the list. `acceptedShare` is the share of the amount that is charged. */
export function placeEntry(user: User, input: EntryInput, acceptedShare = 1): Entry | Rejection {
  const rule = entryRules.find(
    ({ id, gameMode, gameType }) =>
      id === input.entryRulesId && gameMode === input.gameMode && gameType === input.gameType,
  );
  if (!rule) return reject(400, "This game mode is not offered.");
  const rejection = rejectionOf(user, input, rule);
  if (rejection) return rejection;
  const requestedAmount = input.amount ?? 0;
  const currency = input.currency ?? "USD";
  const inputs = input.picks ?? [];
  // Rounds down to whole cents: 0.5 of 10.25 dollars is 512.5 cents, so 5.12 is charged, unless
  // the minimum is higher.
  const amount = Math.max(minAmount, Math.floor(toCents(requestedAmount) * acceptedShare) / 100);
  const { edgeCombos } = validate({ rule, picks: inputs, amount, currency });
  const entry = buildEntry({
    userId: user.id,
    rule,
    currency,
    amount,
    picks: toPicks(inputs),
    edgeCombos: edgeCombos ?? [],
  });
  // Keeps what the user asked for, which can differ from the charged amount when only a share is
  // accepted.
  entry.initialAmount = requestedAmount;
  const payment = { user, wallet: "fantasyWallet", kind: "entry", reference: entry.id } as const;
  const cents = toCents(amount);
  if (currency === "FRE") {
    changeBalance({ ...payment, balance: "free", cents: -cents });
    // The stake records which balances paid, on top of a copy of `noStake`, so that shared object
    // isn't changed.
    entry.stake = { ...noStake, free: cents };
  } else entry.stake = { ...noStake, ...chargeStake({ ...payment, cents }) };
  countTowardsLimits(user, "entry", cents);
  // Puts the newest entry first.
  entries.unshift(entry);
  return entry;
}
