import { between, type Random } from "../../random.ts";
import type { Game } from "./game.ts";
import { type Stretch, timedGame } from "./timedGame.ts";

const period = (name: string, seconds: number): Stretch => ({ name, seconds, column: name });

/** Goals a second, of both teams together; three against three score sooner. */
const goalRate = 6.2 / 3600;
const overtimeRate = 1 / 300;

export const hockeyGame = (random: Random): Game =>
  timedGame({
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
    play: ({ period, secondsLeft, score, hold, endPeriod }) => {
      const side = random() < 0.5 ? "home" : "away";
      if (period() === "PENALTY_SHOOTOUT") {
        if (secondsLeft() === 0) score(side, 1); // whoever wins it has one goal more
        return;
      }
      const isOvertime = period() === "OVERTIME";
      if (random() < (isOvertime ? overtimeRate : goalRate)) {
        score(side, 1);
        if (isOvertime) endPeriod();
        else hold(60);
      } else if (random() < 1 / 65) hold(between(random, 15, 50));
    },
  });
