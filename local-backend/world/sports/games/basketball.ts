import { between, type Random, weighted, weightedIndex } from "../../random.ts";
import { type Game, other, type Side } from "./game.ts";
import { credit } from "./statistics.ts";
import { type Field, type Phase, timedGame } from "./timedGame.ts";

const quarter = (name: string): Phase => ({ name, seconds: 720, column: name });

const pointsOfPossession = [
  [0, 52],
  [2, 34],
  [3, 14],
] as const;

/**
 * Relative frequencies by index in the line-up: two guards, two forwards, a center, two substitutes, and all others.
 */
const shooters = { 2: [19, 17, 17, 19, 22, 9, 8, 0, 12], 3: [24, 24, 18, 12, 4, 10, 8, 0, 10] };
const rebounders = [9, 9, 14, 18, 24, 5, 8, 0, 13];
const passers = [28, 16, 14, 10, 10, 10, 5, 0, 7];
const defenders = [13, 13, 15, 15, 20, 7, 7, 0, 10];

export function basketballGame(random: Random): Game {
  let attacking: Side = random() < 0.5 ? "home" : "away";
  let shotIn = 15;

  const shoot = ({ record }: Field) => {
    const points = weighted(random, pointsOfPossession);
    if (points) {
      const credits = [
        credit(attacking, weightedIndex(random, shooters[points]), points === 2 ? "TWO_POINTERS" : "THREE_POINTERS"),
      ];
      if (random() < 0.6) credits.push(credit(attacking, weightedIndex(random, passers), "ASSISTS"));
      record(attacking, { points, credits, marks: ["FIELD_GOAL", points === 2 ? "TWO_POINTER" : "THREE_POINTER"] });
      return;
    }
    const defending = other(attacking);
    const isStopped = random() < 0.27;
    const taker = isStopped ? weightedIndex(random, defenders) : weightedIndex(random, rebounders);
    record(defending, { credits: [credit(defending, taker, isStopped ? "BLOCKS_STEALS" : "REBOUNDS")] });
  };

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
    play: (field) => {
      shotIn -= 1;
      if (shotIn > 0) return;
      shoot(field);
      attacking = other(attacking);
      shotIn = between(random, 7, 21);
      if (random() < 0.35) field.hold(between(random, 15, 85));
    },
  });
}
