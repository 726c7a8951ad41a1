import { between, type Random, weighted, weightedIndex } from "../../random.ts";
import { type Game, other, type Side } from "./game.ts";
import { credit } from "./statistics.ts";
import { type Field, type Phase, timedGame } from "./timedGame.ts";

const quarter = (name: string): Phase => ({ name, seconds: 900, column: name });

const plays = [
  ["incomplete", 24],
  ["short", 31],
  ["medium", 32],
  ["long", 10],
  ["sack", 4],
  ["turnover", 2],
] as const;

const runs = { incomplete: 0, short: 0.62, medium: 0.3, long: 0.12, sack: 0, turnover: 0 };

/**
 * Relative frequencies by index in the line-up: quarterback, back, receiver, tight end, receiver, back, kicker, and
 * others.
 */
const quarterback = 0;
const kicker = 6;
const runners = [14, 52, 2, 0, 1, 22, 0, 0, 9];
const receivers = [0, 11, 27, 17, 24, 6, 0, 0, 15];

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

  /** Ends a drive with a result, as bets name it. */
  const endDrive = ({ record }: Field, result: string) => record(attacking, { marks: ["DRIVE", result] });

  const startDrive = (side: Side, from: number) => {
    attacking = side;
    toGoal = from;
    down = 1;
    toGo = Math.min(10, from);
  };

  /** Gives the ball to the other team. Overtime ends once both have had a drive and the score isn't level. */
  const changeSides = (field: Field, from: number) => {
    startDrive(other(attacking), from);
    field.hold(between(random, 90, 240));
    if (field.period() !== "IN_OVERTIME") return;
    overtimeDrives += 1;
    if (overtimeDrives >= 2 && !field.isLevel()) field.endPeriod();
  };

  const kick = (field: Field) => {
    const isGood = random() < 1.05 - toGoal / 110;
    if (toGoal > 38) {
      endDrive(field, "PUNT");
      changeSides(field, toGoal > 42 ? 142 - toGoal : 80);
    } else if (isGood) {
      field.record(attacking, {
        points: 3,
        credits: [credit(attacking, kicker, "KICKING_POINTS", 3)],
        marks: ["DRIVE", "FIELD_GOAL"],
      });
      changeSides(field, 70);
    } else {
      endDrive(field, "MISSED");
      changeSides(field, Math.min(80, 93 - toGoal));
    }
  };

  /** Credits the player who carried the ball, after a run or a pass. */
  const creditGain = (isRun: boolean, yards: number, isTouchdown: boolean) => {
    // Lost yards aren't counted, because statistics decide bets and picks as soon as they are reached.
    const gain = Math.max(0, yards);
    const carrier = weightedIndex(random, isRun ? runners : receivers);
    const creditCarrier = (statistic: Parameters<typeof credit>[2], amount?: number) =>
      credit(attacking, carrier, statistic, amount);
    return [
      ...(isRun
        ? [creditCarrier("RUSHING_YARDS", gain)]
        : [creditCarrier("RECEPTIONS"), creditCarrier("RECEIVING_YARDS", gain)]),
      ...(isTouchdown ? [creditCarrier("TOUCHDOWNS")] : []),
      ...(isRun ? [] : [credit(attacking, quarterback, "PASSING_YARDS", gain)]),
      ...(isRun || !isTouchdown ? [] : [credit(attacking, quarterback, "PASSING_TOUCHDOWNS")]),
    ];
  };

  const snap = (field: Field) => {
    if (isConversion) {
      isConversion = false;
      const points = random() < 0.94 ? 1 : 0;
      field.record(attacking, { points, credits: [credit(attacking, kicker, "KICKING_POINTS", points)] });
      changeSides(field, 70);
      return;
    }
    if (down === 4 && (toGo > 2 || toGoal > 50)) {
      kick(field);
      return;
    }
    const play = weighted(random, plays);
    if (play === "turnover") {
      field.record(attacking, { marks: ["SNAP", "DRIVE", "ANY_TURNOVER"] });
      changeSides(field, Math.min(95, 100 - toGoal));
      return;
    }
    const [least, most] = yards[play];
    // No play gains more than the distance to the end zone.
    const gain = Math.min(toGoal, Math.max(between(random, least, most), toGoal - 99));
    toGoal -= gain;
    toGo -= gain;
    down += 1;
    const isTouchdown = toGoal <= 0;
    const isCaught = play !== "incomplete" && play !== "sack";
    field.record(attacking, {
      points: isTouchdown ? 6 : 0,
      credits: isCaught ? creditGain(random() < runs[play], gain, isTouchdown) : [],
      marks: ["SNAP", ...(isTouchdown ? ["DRIVE", "TOUCHDOWN"] : toGo <= 0 ? ["FIRST_DOWN"] : [])],
    });
    if (isTouchdown) {
      isConversion = true;
      startDrive(attacking, 15);
      field.hold(30);
    } else if (toGo <= 0) startDrive(attacking, toGoal);
    else if (down > 4) {
      endDrive(field, "ANY_TURNOVER");
      changeSides(field, 100 - toGoal);
    } else if (play === "incomplete") field.hold(between(random, 20, 35));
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
        if (period === "PERIOD_3" || period === "IN_OVERTIME") endDrive(field, "TIME_IS_UP");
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
      // There is no down during the try after a touchdown.
      ...(!isConversion && { down, yards_remaining_for_drive: toGo }),
      yardline: Math.min(toGoal, 100 - toGoal),
    }),
  });
}
