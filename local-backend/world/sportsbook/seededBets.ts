import { clock } from "../../core/clock.ts";
import { runNowAndOnReset } from "../../core/reset.ts";
import { type MatchDetails, matches } from "../sports/matches.ts";
import { aUser, type User, users } from "../users.ts";
import { type Bet, decideBet, type Leg, placeBet, settleBetIfDecided } from "./bets.ts";
import { cashOut } from "./cashOut.ts";
import { marketsOf } from "./markets.ts";
import { settleBetsOn } from "./results.ts";
import { sameGameOdds } from "./sameGame.ts";

const day = 86_400_000;

/** Seeded bets get odds in these ranges, so that none of them pays next to nothing or a fortune. */
const oddsOfLegs = { min: 1.5, max: 4 };
const oddsOfCombinations = { min: 2.5, max: 6 };
const limitOdds = (odds: number, { min, max }: typeof oddsOfLegs) => Math.min(max, Math.max(odds, min));

/** Returns a list of legs for each match with this status: one on each type of game line. `optionIndex` chooses the outcome. */
const legsByMatch = (status: MatchDetails["status"], optionIndex = 0) =>
  matches
    .filter(({ details }) => details.status === status)
    .map((match) => {
      const gameLines = marketsOf(match).filter(
        ({ market_category, is_micro_market }) => market_category.type === "game_lines" && !is_micro_market,
      );
      const marketsByType = Map.groupBy(gameLines, ({ market_type }) => market_type.code);
      return [...marketsByType.values()].flatMap(([market]): Leg[] => {
        const option = market?.options[optionIndex];
        if (!market || !option) return [];
        const odds = limitOdds(option.odds, oddsOfLegs);
        return [{ match, market, option, odds, isSameGame: false, result: "PENDING" }];
      });
    })
    .filter((legs) => legs.length > 1);

const single = (legs: Leg[]) => legs.slice(0, 1);

const combination = (legs: Leg[], legsOfOtherMatch: Leg[]) => [...single(legs), ...single(legsOfOtherMatch)];

function sameGameCombination(legs: Leg[]): Leg[] {
  const combined = legs.slice(0, 2);
  const odds = limitOdds(sameGameOdds(combined) ?? 1, oddsOfCombinations);
  return combined.map((leg) => ({ ...leg, isSameGame: true, odds }));
}

/** Returns the item at an index. After the last item the list starts again. */
const itemAt = (lists: Leg[][], index: number) => lists[index % lists.length] ?? [];

const createBettor = () =>
  aUser({
    id: "1012",
    username: "bettor",
    firstName: "Bea",
    lastName: "Lang",
    situation: "Has 30 open bets, settled bets with every kind of result, and free money in the sportsbook",
    wallet: { real: 100_000, bonus: 5_000, free: 10_000 },
  });

function addBet(user: User, legs: Leg[], { isFree = false } = {}) {
  const copiedLegs = legs.map((leg) => ({ ...leg }));
  const bet = placeBet(user, { legs: copiedLegs, stake: isFree ? 250 : 500, isFree }, "NJ");
  decideBet(bet, "CONFIRMED");
  return bet;
}

/** Adds bets on finished games, and settles them. */
function addSettledBets(user: User) {
  const finished = [...legsByMatch("FINISHED"), ...legsByMatch("FINISHED", 1)];
  const settled: Bet[] = [];
  for (const [index, legs] of finished.entries()) {
    settled.push(addBet(user, single(legs), { isFree: index % 4 === 3 }));
    const isSameGame = index % 2 === 0;
    settled.push(addBet(user, isSameGame ? sameGameCombination(legs) : combination(legs, itemAt(finished, index + 1))));
  }
  for (const [index, result] of (["PUSHED", "CANCELLED"] as const).entries()) {
    const legs = finished[index] ?? [];
    const bets = [addBet(user, single(legs)), addBet(user, combination(legs, finished[index + 1] ?? []))];
    for (const bet of bets) {
      const [firstLeg] = bet.legs;
      if (firstLeg) firstLeg.result = result;
      settleBetIfDecided(bet);
    }
    settled.push(...bets);
  }
  const cashedOut = addBet(user, sameGameCombination(finished[0] ?? []));
  cashOut(cashedOut, 380);
  settled.push(cashedOut);
  for (const match of matches) if (match.details.status === "FINISHED") settleBetsOn(match);

  // The newest bet is twelve hours old, and each other one six hours older than the one after it.
  for (const [index, bet] of settled.reverse().entries()) {
    bet.createdAt = clock.now() - (index + 2) * (day / 4);
    bet.settledAt = bet.createdAt + day / 8;
  }
}

/** Adds 30 bets on upcoming and live games. Every seventh is free. */
function addOpenBets(user: User) {
  const open = [...legsByMatch("NOTSTARTED"), ...legsByMatch("LIVE")];
  for (let index = 0; index < 30; index += 1) {
    const legs = itemAt(open, index);
    const choices = [single(legs), sameGameCombination(legs), combination(legs, itemAt(open, index + 7))];
    addBet(user, itemAt(choices, index), { isFree: index % 7 === 6 });
  }
}

runNowAndOnReset(() => {
  const bettor = createBettor();
  users.push(bettor);
  addSettledBets(bettor);
  addOpenBets(bettor);
});
