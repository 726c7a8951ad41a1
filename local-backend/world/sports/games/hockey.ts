import { between, type Random, weightedIndex } from "../../random.ts";
import { type Game, opponentOf, type Side } from "./game.ts";
import { credit, weightsByPlayer } from "./statistics.ts";
import { type GameControls, type Phase, timedGame } from "./timedGame.ts";

/** Unlike a break, a period has a name in the period scores. Only periods are played. */
const period = (name: string, seconds: number): Phase => ({ name, seconds, nameInScores: name });

/** Per second, for both teams together: 60 shots an hour. */
const shotProbability = 60 / 3600;
/** Per second without a shot: an offside, for example. */
const clockStopProbability = 1 / 65;
/** The share of shots that are goals. */
const goalShare = 0.105;
/** It is higher in overtime, when each team has only three players on the ice. */
const overtimeGoalShare = 0.2;

// The line-up consists of a center, a wing, a defenseman, the goalie, another wing and another center. All `others` count as one more
// player, who gets the credits for their shots and goals.
const scorers = weightsByPlayer([14, 13, 7, 0, 10, 9], { others: 47 });
const shooters = weightsByPlayer([10, 10, 7, 0, 8, 7], { others: 58 });
const goalie = 3;

export const hockeyGame = (random: Random): Game => {
  const recordSave = (side: Side, { recordPlay }: GameControls) => {
    const shooter = weightedIndex(random, shooters);
    recordPlay(side, {
      credits: [credit(side, shooter, "SHOTS_ON_GOAL"), credit(opponentOf(side), goalie, "SAVES")],
    });
  };

  const recordGoal = (side: Side, { recordPlay }: GameControls) => {
    const scorer = weightedIndex(random, scorers);
    const passer = weightedIndex(random, scorers);
    recordPlay(side, {
      points: 1,
      credits: [
        credit(side, scorer, "GOALS"),
        credit(side, scorer, "SHOTS_ON_GOAL"),
        ...(passer === scorer ? [] : [credit(side, passer, "ASSISTS")]),
        credit(opponentOf(side), goalie, "GOALS_AGAINST"),
      ],
    });
  };

  return timedGame({
    sportCode: "ice_hockey",
    regularPhases: [
      period("FIRST_PERIOD", 1200),
      { name: "BEFORE_SECOND_PERIOD", seconds: 1080 },
      period("SECOND_PERIOD", 1200),
      { name: "BEFORE_THIRD_PERIOD", seconds: 1080 },
      period("THIRD_PERIOD", 1200),
    ],
    overtimePhases: (overtimeNumber) =>
      overtimeNumber === 1
        ? [{ name: "BEFORE_OVERTIME", seconds: 60 }, period("OVERTIME", 300)]
        : [{ name: "BEFORE_PENALTY_SHOOTOUT", seconds: 90 }, period("PENALTY_SHOOTOUT", 240)],
    nameAfterGame: "POST_GAME",
    playOneSecond: (controls) => {
      const side = random() < 0.5 ? "home" : "away";
      if (controls.periodName() === "PENALTY_SHOOTOUT") {
        // The winner of the shootout gets one more goal.
        if (controls.secondsLeft() === 0) controls.recordPlay(side, { points: 1 });
        return;
      }
      const isOvertime = controls.periodName() === "OVERTIME";
      if (random() < shotProbability) {
        const isGoal = random() < (isOvertime ? overtimeGoalShare : goalShare);
        if (!isGoal) {
          recordSave(side, controls);
          return;
        }
        recordGoal(side, controls);
        if (isOvertime) controls.endPeriod();
        else controls.stopClock(60);
      } else if (random() < clockStopProbability) controls.stopClock(between(random, 15, 50));
    },
  });
};
