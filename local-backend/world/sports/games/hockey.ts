import { between, type Random, weightedIndex } from "../../random.ts";
import { type Game, other, type Side } from "./game.ts";
import { credit } from "./statistics.ts";
import { type Field, type Phase, timedGame } from "./timedGame.ts";

const period = (name: string, seconds: number): Phase => ({ name, seconds, column: name });

/** Both teams' shots per second, and the share of goals. With three players each, goals are more frequent. */
const shotRate = 60 / 3600;
const goalShare = 0.105;
const overtimeGoalShare = 0.2;

/** Relative frequencies by index in the line-up: center, wing, defenseman, goalie, wing, center, and others. */
const scorers = [14, 13, 7, 0, 10, 9, 0, 0, 47];
const shooters = [10, 10, 7, 0, 8, 7, 0, 0, 58];
const goalie = 3;

export const hockeyGame = (random: Random): Game => {
  const shoot = (side: Side, { record }: Field, share: number) => {
    const defending = other(side);
    if (random() >= share) {
      const shooter = weightedIndex(random, shooters);
      record(side, { credits: [credit(side, shooter, "SHOTS_ON_GOAL"), credit(defending, goalie, "SAVES")] });
      return false;
    }
    const scorer = weightedIndex(random, scorers);
    const passer = weightedIndex(random, scorers);
    record(side, {
      points: 1,
      credits: [
        credit(side, scorer, "GOALS"),
        credit(side, scorer, "SHOTS_ON_GOAL"),
        ...(passer === scorer ? [] : [credit(side, passer, "ASSISTS")]),
        credit(defending, goalie, "GOALS_AGAINST"),
      ],
    });
    return true;
  };

  return timedGame({
    type: "ice_hockey",
    regular: [
      period("FIRST_PERIOD", 1200),
      { name: "BEFORE_SECOND_PERIOD", seconds: 1080 },
      period("SECOND_PERIOD", 1200),
      { name: "BEFORE_THIRD_PERIOD", seconds: 1080 },
      period("THIRD_PERIOD", 1200),
    ],
    overtime: (count) =>
      count === 1
        ? [{ name: "BEFORE_OVERTIME", seconds: 60 }, period("OVERTIME", 300)]
        : [{ name: "BEFORE_PENALTY_SHOOTOUT", seconds: 90 }, period("PENALTY_SHOOTOUT", 240)],
    end: "POST_GAME",
    play: (field) => {
      const side = random() < 0.5 ? "home" : "away";
      if (field.period() === "PENALTY_SHOOTOUT") {
        if (field.secondsLeft() === 0) field.record(side, { points: 1 }); // the winner of the shootout gets one more goal
        return;
      }
      const isOvertime = field.period() === "OVERTIME";
      if (random() < shotRate) {
        if (!shoot(side, field, isOvertime ? overtimeGoalShare : goalShare)) return;
        if (isOvertime) field.endPeriod();
        else field.hold(60);
      } else if (random() < 1 / 65) field.hold(between(random, 15, 50));
    },
  });
};
