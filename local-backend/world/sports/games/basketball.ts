import { between, type Random, weighted, weightedIndex } from "../../random.ts";
import { type Game, opponentOf, type Side } from "./game.ts";
import { credit, weightsByPlayer } from "./statistics.ts";
import { type GameControls, type Phase, timedGame } from "./timedGame.ts";

const quarter = (name: string): Phase => ({ name, seconds: 720, nameInScores: name });

/** How many points a possession brings, with weights. */
const pointsOfPossession = [
  [0, 52],
  [2, 34],
  [3, 14],
] as const;

// The line-up consists of two guards, two forwards, a center and two substitutes. `others` are the team's other players together.
const twoPointShooters = weightsByPlayer([19, 17, 17, 19, 22, 9, 8], { others: 12 });
const threePointShooters = weightsByPlayer([24, 24, 18, 12, 4, 10, 8], { others: 10 });
const rebounders = weightsByPlayer([9, 9, 14, 18, 24, 5, 8], { others: 13 });
const passers = weightsByPlayer([28, 16, 14, 10, 10, 10, 5], { others: 7 });
const defenders = weightsByPlayer([13, 13, 15, 15, 20, 7, 7], { others: 10 });

const assistProbability = 0.6;
/** The probability that a possession without points ends with a block or steal, not with a rebound. */
const blockOrStealProbability = 0.27;
const clockStopProbability = 0.35;

export function basketballGame(random: Random): Game {
  let attacking: Side = random() < 0.5 ? "home" : "away";
  let secondsToShot = 15;

  const scoreBasket = ({ recordPlay }: GameControls, points: 2 | 3) => {
    const isTwoPointer = points === 2;
    const shooter = weightedIndex(random, isTwoPointer ? twoPointShooters : threePointShooters);
    const credits = [credit(attacking, shooter, isTwoPointer ? "TWO_POINTERS" : "THREE_POINTERS")];
    if (random() < assistProbability) credits.push(credit(attacking, weightedIndex(random, passers), "ASSISTS"));
    recordPlay(attacking, { points, credits, tags: ["FIELD_GOAL", isTwoPointer ? "TWO_POINTER" : "THREE_POINTER"] });
  };

  const loseBall = ({ recordPlay }: GameControls) => {
    const defending = opponentOf(attacking);
    const isBlockOrSteal = random() < blockOrStealProbability;
    const defender = weightedIndex(random, isBlockOrSteal ? defenders : rebounders);
    recordPlay(defending, { credits: [credit(defending, defender, isBlockOrSteal ? "BLOCKS_STEALS" : "REBOUNDS")] });
  };

  return timedGame({
    sportCode: "basketball",
    regularPhases: [
      quarter("FIRST_PERIOD"),
      { name: "BEFORE_SECOND_PERIOD", seconds: 150 },
      quarter("SECOND_PERIOD"),
      { name: "HALF_TIME", seconds: 900 },
      quarter("THIRD_PERIOD"),
      { name: "BEFORE_FOURTH_PERIOD", seconds: 150 },
      quarter("FOURTH_PERIOD"),
    ],
    overtimePhases: (overtimeNumber) => {
      const name = `OVERTIME_${overtimeNumber}`;
      const overtime = { name, seconds: 300, nameInScores: name };
      return overtimeNumber === 1 ? [{ name: "BEFORE_OVERTIME", seconds: 150 }, overtime] : [overtime];
    },
    nameAfterGame: "POST_GAME",
    playOneSecond: (controls) => {
      secondsToShot -= 1;
      if (secondsToShot > 0) return;
      const points = weighted(random, pointsOfPossession);
      if (points) scoreBasket(controls, points);
      else loseBall(controls);
      attacking = opponentOf(attacking);
      secondsToShot = between(random, 7, 21);
      if (random() < clockStopProbability) controls.stopClock(between(random, 15, 85));
    },
  });
}
