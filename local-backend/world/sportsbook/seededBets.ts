import { clock } from "../../core/clock.ts";
import { onReset } from "../../core/onReset.ts";
import { type MatchDetails, matches } from "../sports/matches.ts";
import { aUser, users } from "../users.ts";
import { type Bet, decideBet, type Leg, settleBet, takeBet } from "./bets.ts";
import { cashOut } from "./cashOut.ts";
import { marketsOf } from "./markets.ts";
import { settle } from "./results.ts";
import { sameGameOdds } from "./sameGame.ts";

const day = 86_400_000;

/**
 * Returns the legs for each match with this status: one on each type of main line. `option` is the index of the
 * outcome.
 */
const legsIn = (status: MatchDetails["status"], option = 0) =>
  matches
    .filter(({ details }) => details.status === status)
    .map((match) => {
      const types = Map.groupBy(marketsOf(match), ({ market_type }) => market_type.code).values();
      return [...types].flatMap(([market]): Leg[] => {
        const selected = market?.options[option];
        const isPlain = market?.market_category.type === "game_lines" && !market.is_micro_market;
        if (!isPlain || !selected) return [];
        return [
          {
            match,
            market,
            option: selected,
            odds: Math.min(4, Math.max(selected.odds, 1.5)),
            isSameGame: false,
            result: "PENDING",
          },
        ];
      });
    })
    .filter((legs) => legs.length > 1);

/** Returns the legs with the price of a same-game combination. */
function asSameGame(legs: Leg[]): Leg[] {
  const odds = Math.min(6, Math.max(sameGameOdds(legs) ?? 1, 2.5));
  return legs.map((leg) => ({ ...leg, isSameGame: true, odds }));
}

/** Adds a user with bets of every kind. */
function seedBettor() {
  const bettor = aUser({
    id: "1012",
    username: "bettor",
    firstName: "Bea",
    lastName: "Lang",
    situation: "Has 30 open bets, bets that ended in every way, and free money in the sportsbook",
    wallet: { real: 100_000, bonus: 5_000, free: 10_000 },
  });
  users.push(bettor);
  const bet = (legs: Leg[], isFree = false) => {
    const placed = takeBet(bettor, { legs: legs.map((leg) => ({ ...leg })), stake: isFree ? 250 : 500, isFree }, "NJ");
    decideBet(placed, "CONFIRMED");
    return placed;
  };

  const over = [...legsIn("FINISHED"), ...legsIn("FINISHED", 1)];
  const past = over.flatMap((legs, index): Bet[] => {
    const other = over[(index + 1) % over.length] ?? [];
    const ofBothGames = [...legs.slice(0, 1), ...other.slice(0, 1)];
    return [bet(legs.slice(0, 1), index % 4 === 3), bet(index % 2 ? ofBothGames : asSameGame(legs.slice(0, 2)))];
  });
  for (const [index, result] of (["PUSHED", "CANCELLED"] as const).entries()) {
    const single = bet((over[index] ?? []).slice(0, 1));
    const combination = bet((over[index] ?? []).slice(0, 1).concat((over[index + 1] ?? []).slice(0, 1)));
    for (const { legs } of [single, combination]) if (legs[0]) legs[0].result = result;
    settleBet(single);
    past.push(single, combination);
  }
  const cashedOut = bet(asSameGame((over[0] ?? []).slice(0, 2)));
  cashOut(cashedOut, 380);
  past.push(cashedOut);
  for (const match of matches) if (match.details.status === "FINISHED") settle(match);
  for (const [age, settled] of past.reverse().entries()) {
    settled.createdAt = clock.now() - (age + 2) * (day / 4);
    settled.settledAt = settled.createdAt + day / 8;
  }

  const games = [...legsIn("NOTSTARTED"), ...legsIn("LIVE")];
  for (let index = 0; index < 30; index += 1) {
    const legs = games[index % games.length] ?? [];
    const other = games[(index + 7) % games.length] ?? [];
    const kinds = [legs.slice(0, 1), asSameGame(legs.slice(0, 2)), [...legs.slice(0, 1), ...other.slice(0, 1)]];
    bet(kinds[index % kinds.length] ?? [], index % 7 === 6);
  }
}

onReset(seedBettor);
