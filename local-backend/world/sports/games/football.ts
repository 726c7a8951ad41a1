import { between, type Random, weighted, weightedIndex } from "../../random.ts";
import { type Credit, type Game, opponentOf, type Side } from "./game.ts";
import { credit, weightsByPlayer } from "./statistics.ts";
import { type GameControls, type Phase, timedGame } from "./timedGame.ts";

const quarter = (name: string): Phase => ({ name, seconds: 900, nameInScores: name });

/** What a play brings, with weights. */
const playResults = [
  ["incomplete pass", 24],
  ["short gain", 31],
  ["medium gain", 32],
  ["long gain", 10],
  ["sack", 4],
  ["turnover", 2],
] as const;

/** The yards that a play can gain, and the probability that it was a run, not a pass. */
const gains = {
  "incomplete pass": { min: 0, max: 0, runProbability: 0 },
  "short gain": { min: -2, max: 5, runProbability: 0.62 },
  "medium gain": { min: 5, max: 12, runProbability: 0.3 },
  "long gain": { min: 13, max: 45, runProbability: 0.12 },
  sack: { min: -9, max: -4, runProbability: 0 },
};

// The line-up consists of the quarterback, a running back, a receiver, the tight end, another receiver, another back and the
// kicker. `others` are the team's other players together.
const quarterback = 0;
const kicker = 6;
const runners = weightsByPlayer([14, 52, 2, 0, 1, 22, 0], { others: 9 });
const receivers = weightsByPlayer([0, 11, 27, 17, 24, 6, 0], { others: 15 });

// Positions on the field are the attacking team's distance from the end zone, in yards.
const fieldLength = 100;
const afterKickoff = 70;
const afterTouchback = 80;
const forConversion = 15;

const puntDistance = 42;
/** From farther away, teams punt instead of trying a field goal. */
const maxFieldGoalDistance = 38;
/** The ball is kicked from this far behind the line. */
const kickingDistance = 7;

export function footballGame(random: Random): Game {
  const randomSide = (): Side => (random() < 0.5 ? "home" : "away");

  const kickoffSide = randomSide();
  let attacking = opponentOf(kickoffSide);
  let yardsToEndZone = afterKickoff;
  let down = 1;
  let yardsToFirstDown = 10;
  /** Whether the next play is the try for an extra point after a touchdown. */
  let isConversion = false;
  let secondsToSnap = 5;
  let previousPeriod = "PERIOD_1";
  let overtimeDrives = 0;

  /** Records how a drive without points has ended, for the bets on it. The caller then starts the next drive. */
  const recordDriveResult = ({ recordPlay }: GameControls, result: string) =>
    recordPlay(attacking, { tags: ["DRIVE_END", result] });

  const startDownsAt = (position: number) => {
    yardsToEndZone = position;
    down = 1;
    yardsToFirstDown = Math.min(10, position);
  };

  const startDrive = (side: Side, position: number) => {
    attacking = side;
    isConversion = false;
    startDownsAt(position);
  };

  /** Gives the ball to the other team. Overtime ends once both have had a drive and the score isn't tied. */
  const changeSides = (controls: GameControls, position: number) => {
    startDrive(opponentOf(attacking), position);
    controls.stopClock(between(random, 90, 240));
    if (controls.periodName() !== "IN_OVERTIME") return;
    overtimeDrives += 1;
    if (overtimeDrives >= 2 && !controls.isTied()) controls.endPeriod();
  };

  const punt = (controls: GameControls) => {
    recordDriveResult(controls, "PUNT");
    const landsAt = yardsToEndZone - puntDistance;
    changeSides(controls, landsAt > 0 ? fieldLength - landsAt : afterTouchback);
  };

  /** Tries a field goal, or punts if the team is too far away. */
  const kickOnFourthDown = (controls: GameControls) => {
    // Close to the end zone, almost every kick is good. From the greatest distance it is 70 %.
    const wouldFieldGoalBeGood = random() < 1.05 - yardsToEndZone / 110;
    if (yardsToEndZone > maxFieldGoalDistance) punt(controls);
    else if (wouldFieldGoalBeGood) {
      controls.recordPlay(attacking, {
        points: 3,
        credits: [credit(attacking, kicker, "KICKING_POINTS", 3)],
        tags: ["DRIVE_END", "FIELD_GOAL"],
      });
      changeSides(controls, afterKickoff);
    } else {
      recordDriveResult(controls, "MISSED");
      const kickedFrom = yardsToEndZone + kickingDistance;
      changeSides(controls, Math.min(afterTouchback, fieldLength - kickedFrom));
    }
  };

  const kickExtraPoint = (controls: GameControls) => {
    const points = random() < 0.94 ? 1 : 0;
    controls.recordPlay(attacking, { points, credits: [credit(attacking, kicker, "KICKING_POINTS", points)] });
    changeSides(controls, afterKickoff);
  };

  const creditRun = (yards: number, isTouchdown: boolean): Credit[] => {
    const runner = weightedIndex(random, runners);
    const credits = [credit(attacking, runner, "RUSHING_YARDS", yards)];
    if (isTouchdown) credits.push(credit(attacking, runner, "TOUCHDOWNS"));
    return credits;
  };

  const creditPass = (yards: number, isTouchdown: boolean): Credit[] => {
    const receiver = weightedIndex(random, receivers);
    const credits = [
      credit(attacking, receiver, "RECEPTIONS"),
      credit(attacking, receiver, "RECEIVING_YARDS", yards),
      credit(attacking, quarterback, "PASSING_YARDS", yards),
    ];
    if (isTouchdown)
      credits.push(credit(attacking, receiver, "TOUCHDOWNS"), credit(attacking, quarterback, "PASSING_TOUCHDOWNS"));
    return credits;
  };

  /** Plays a run or a pass. */
  const playDown = (controls: GameControls) => {
    const result = weighted(random, playResults);
    if (result === "turnover") {
      controls.recordPlay(attacking, { tags: ["SNAP", "DRIVE_END", "ANY_TURNOVER"] });
      changeSides(controls, Math.min(95, fieldLength - yardsToEndZone));
      return;
    }

    const { min, max, runProbability } = gains[result];
    // The ball moves no farther than into the end zone, and back to the own one-yard line.
    const maxLoss = fieldLength - 1 - yardsToEndZone;
    const gain = Math.min(yardsToEndZone, Math.max(between(random, min, max), -maxLoss));
    yardsToEndZone -= gain;
    yardsToFirstDown -= gain;
    down += 1;

    const isTouchdown = yardsToEndZone <= 0;
    const isFirstDown = !isTouchdown && yardsToFirstDown <= 0;
    const tags = ["SNAP"];
    if (isTouchdown) tags.push("DRIVE_END", "TOUCHDOWN");
    if (isFirstDown) tags.push("FIRST_DOWN");
    let credits: Credit[] = [];
    if (result !== "incomplete pass" && result !== "sack") {
      const creditGain = random() < runProbability ? creditRun : creditPass;
      // Lost yards aren't counted, because statistics decide bets and picks as soon as they are reached.
      credits = creditGain(Math.max(0, gain), isTouchdown);
    }
    controls.recordPlay(attacking, { points: isTouchdown ? 6 : 0, credits, tags });

    if (isTouchdown) {
      isConversion = true;
      startDownsAt(forConversion);
      controls.stopClock(30);
    } else if (isFirstDown) startDownsAt(yardsToEndZone);
    else if (down > 4) {
      recordDriveResult(controls, "ANY_TURNOVER");
      changeSides(controls, fieldLength - yardsToEndZone);
    } else if (result === "incomplete pass") controls.stopClock(between(random, 20, 35));
  };

  const snap = (controls: GameControls) => {
    const goesForFirstDown = yardsToFirstDown <= 2 && yardsToEndZone <= 50;
    if (isConversion) kickExtraPoint(controls);
    else if (down === 4 && !goesForFirstDown) kickOnFourthDown(controls);
    else playDown(controls);
  };

  /** The second half and overtime begin with new drives. */
  const startPeriod = (controls: GameControls, period: string) => {
    if (period === "PERIOD_3") {
      recordDriveResult(controls, "TIME_IS_UP");
      startDrive(kickoffSide, afterKickoff);
    }
    if (period === "IN_OVERTIME") {
      recordDriveResult(controls, "TIME_IS_UP");
      startDrive(randomSide(), afterKickoff);
    }
  };

  return timedGame({
    sportCode: "american_football",
    regularPhases: [
      quarter("PERIOD_1"),
      quarter("PERIOD_2"),
      { name: "AT_HALF_TIME", seconds: 780 },
      quarter("PERIOD_3"),
      quarter("PERIOD_4"),
    ],
    // A game that is still tied after one overtime ends in a tie.
    overtimePhases: (overtimeNumber) =>
      overtimeNumber === 1
        ? [
            { name: "NORMAL_TIME_COMPLETED", seconds: 180 },
            { name: "IN_OVERTIME", seconds: 600, nameInScores: "OVERTIME_1" },
          ]
        : [],
    nameAfterGame: "EVENT_COMPLETED",
    playOneSecond: (controls) => {
      const period = controls.periodName();
      if (period !== previousPeriod) {
        startPeriod(controls, period);
        previousPeriod = period;
      }
      secondsToSnap -= 1;
      if (secondsToSnap > 0) return;
      secondsToSnap = between(random, 18, 38);
      snap(controls);
    },
    sportDetails: () => ({
      ball_possession: attacking.toUpperCase(),
      // There is no down during the try after a touchdown.
      ...(!isConversion && { down, yards_remaining_for_drive: yardsToFirstDown }),
      // Yard lines are counted from the nearer end zone.
      yardline: Math.min(yardsToEndZone, fieldLength - yardsToEndZone),
    }),
  });
}
