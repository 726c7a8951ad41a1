import { between, type Random, weighted } from "../../random.ts";
import { type Game, other, type Side } from "./game.ts";
import { type Field, type Stretch, timedGame } from "./timedGame.ts";

const quarter = (name: string): Stretch => ({ name, seconds: 900, column: name });

const plays = [
  ["incomplete", 24],
  ["short", 31],
  ["medium", 32],
  ["long", 10],
  ["sack", 4],
  ["turnover", 2],
] as const;

const yards = { incomplete: [0, 0], short: [-2, 5], medium: [5, 12], long: [13, 45], sack: [-9, -4] } as const;

export function footballGame(random: Random): Game {
  const kicksOff: Side = random() < 0.5 ? "home" : "away";
  let attacking = other(kicksOff);
  /** Yards to the end zone. */
  let toGoal = 70;
  let down = 1;
  let toGo = 10;
  let isConversion = false;
  let snapIn = 5;
  let lastPeriod = "PERIOD_1";
  let overtimeDrives = 0;

  const startDrive = (side: Side, from: number) => {
    attacking = side;
    toGoal = from;
    down = 1;
    toGo = Math.min(10, from);
  };

  /** The other team's turn; in overtime the game ends when both have had one and the score is no longer level. */
  const changeSides = (field: Field, from: number) => {
    startDrive(other(attacking), from);
    field.hold(between(random, 90, 240));
    if (field.period() !== "IN_OVERTIME") return;
    overtimeDrives += 1;
    if (overtimeDrives >= 2 && !field.isLevel()) field.endPeriod();
  };

  const kick = (field: Field) => {
    const isGood = random() < 1.05 - toGoal / 110;
    if (toGoal > 38) changeSides(field, toGoal > 42 ? 142 - toGoal : 80);
    else if (isGood) {
      field.score(attacking, 3);
      changeSides(field, 70);
    } else changeSides(field, Math.min(80, 93 - toGoal));
  };

  const snap = (field: Field) => {
    if (isConversion) {
      isConversion = false;
      field.score(attacking, random() < 0.94 ? 1 : 0);
      changeSides(field, 70);
      return;
    }
    if (down === 4 && (toGo > 2 || toGoal > 50)) {
      kick(field);
      return;
    }
    const play = weighted(random, plays);
    if (play === "turnover") {
      changeSides(field, Math.min(95, 100 - toGoal));
      return;
    }
    const [least, most] = yards[play];
    const gain = Math.max(between(random, least, most), toGoal - 99);
    toGoal -= gain;
    toGo -= gain;
    down += 1;
    if (toGoal <= 0) {
      field.score(attacking, 6);
      isConversion = true;
      startDrive(attacking, 15);
      field.hold(30);
    } else if (toGo <= 0) startDrive(attacking, toGoal);
    else if (down > 4) changeSides(field, 100 - toGoal);
    else if (play === "incomplete") field.hold(between(random, 20, 35));
  };

  return timedGame({
    type: "american_football",
    regular: [
      quarter("PERIOD_1"),
      quarter("PERIOD_2"),
      { name: "AT_HALF_TIME", seconds: 780 },
      quarter("PERIOD_3"),
      quarter("PERIOD_4"),
    ],
    overtime: (count) =>
      count === 1
        ? [
            { name: "NORMAL_TIME_COMPLETED", seconds: 180 },
            { name: "IN_OVERTIME", seconds: 600, column: "OVERTIME_1" },
          ]
        : [],
    end: "EVENT_COMPLETED",
    play: (field) => {
      const period = field.period();
      if (period !== lastPeriod) {
        if (period === "PERIOD_3") startDrive(kicksOff, 70);
        if (period === "IN_OVERTIME") startDrive(random() < 0.5 ? "home" : "away", 70);
        lastPeriod = period;
      }
      snapIn -= 1;
      if (snapIn > 0) return;
      snapIn = between(random, 18, 38);
      snap(field);
    },
    facts: () => ({
      ball_possession: attacking.toUpperCase(),
      // The try after a touchdown is no down.
      ...(!isConversion && { down, yards_remaining_for_drive: toGo }),
      yardline: Math.min(toGoal, 100 - toGoal),
    }),
  });
}
