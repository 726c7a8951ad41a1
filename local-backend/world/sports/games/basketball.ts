import { between, type Random, weighted } from "../../random.ts";
import { type Game, other, type Side } from "./game.ts";
import { type Stretch, timedGame } from "./timedGame.ts";

const quarter = (name: string): Stretch => ({ name, seconds: 720, column: name });

const pointsOfPossession = [
  [0, 49],
  [1, 5],
  [2, 32],
  [3, 14],
] as const;

export function basketballGame(random: Random): Game {
  let attacking: Side = random() < 0.5 ? "home" : "away";
  let shotIn = 15;
  return timedGame({
    type: "basketball",
    regular: [
      quarter("FIRST_PERIOD"),
      { name: "BEFORE_SECOND_PERIOD", seconds: 150 },
      quarter("SECOND_PERIOD"),
      { name: "HALF_TIME", seconds: 900 },
      quarter("THIRD_PERIOD"),
      { name: "BEFORE_FOURTH_PERIOD", seconds: 150 },
      quarter("FOURTH_PERIOD"),
    ],
    overtime: (count) => [
      ...(count === 1 ? [{ name: "BEFORE_OVERTIME", seconds: 150 }] : []),
      { name: `OVERTIME_${count}`, seconds: 300, column: `OVERTIME_${count}` },
    ],
    end: "POST_GAME",
    play: ({ score, hold }) => {
      shotIn -= 1;
      if (shotIn > 0) return;
      score(attacking, weighted(random, pointsOfPossession));
      attacking = other(attacking);
      shotIn = between(random, 7, 21);
      if (random() < 0.35) hold(between(random, 15, 85));
    },
  });
}
