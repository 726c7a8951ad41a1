import { between, type Random, weighted } from "../../random.ts";
import { type Credit, type Game, opponentOf, type Play, type Side } from "./game.ts";
import { credit, otherPlayersIndex } from "./statistics.ts";

/** An inning, with both teams' runs. "MIDDLE" is the break before the home team bats. */
type Inning = { home: number; away: number; outs: number; status: "TOP" | "MIDDLE" | "BOTTOM" | "FINISHED" };

const newInning = (): Inning => ({ home: 0, away: 0, outs: 0, status: "TOP" });

const regularInnings = 9;
const outsPerGame = 54;

/** How a pitch ends, with weights. */
const pitchResults = [
  ["BALL", 37],
  ["STRIKE", 27],
  ["FOUL", 18],
  ["IN_PLAY", 18],
] as const;

/** What becomes of a ball in play, with weights. */
const inPlayResults = [
  ["out", 655],
  ["single", 225],
  ["double", 72],
  ["triple", 5],
  ["home run", 43],
] as const;

const hits = {
  single: { bases: 1, statistic: "SINGLES", tag: "SINGLE" },
  double: { bases: 2, statistic: "DOUBLES", tag: "DOUBLE_OR_TRIPLE" },
  triple: { bases: 3, statistic: "TRIPLES", tag: "DOUBLE_OR_TRIPLE" },
  "home run": { bases: 4, statistic: "HOME_RUNS", tag: "HOME_RUN" },
} as const;

/** The nine batters, as indexes in the line-up. Three of them aren't in it, so they share the index of all other players. */
export const battingOrder = [1, 2, 3, 4, 5, 6, otherPlayersIndex, otherPlayersIndex, otherPlayersIndex];
const startingPitcher = 0;
const reliefPitcher = 7;

/** The runners on the bases, by index in the line-up. */
type Runners = { first?: number | undefined; second?: number | undefined; third?: number | undefined };

export function baseballGame(random: Random): Game {
  const innings = [newInning()];
  const plays: Play[] = [];
  const hitCounts = { home: 0, away: 0 };
  /** How many batters of each team have finished their turn. */
  const turns = { home: 0, away: 0 };
  /** How many outs each team has made while batting. */
  const outs = { home: 0, away: 0 };
  /** After this many outs of a batting team, its opponents replace their starting pitcher. */
  const outsUntilRelief = { home: between(random, 12, 22), away: between(random, 12, 22) };
  /** The number of outs for which a relief pitcher stays. */
  const outsInRelief = between(random, 1, 5);
  let runners: Runners = {};
  let balls = 0;
  let strikes = 0;
  let secondsToNextPitch = 20;
  let isOver = false;

  const inning = () => innings.at(-1) as Inning;
  const battingSide = (): Side => (inning().status === "TOP" ? "away" : "home");
  const runsOf = (side: Side) => innings.reduce((sum, played) => sum + played[side], 0);
  const isLastInning = () => innings.length >= regularInnings;
  /** Also the time in the game, because baseball has no clock. */
  const outsMade = () => outs.home + outs.away;

  const recordPlay = (side: Side, play: Pick<Play, "points" | "credits" | "tags">) => {
    plays.push({ time: outsMade() + 1, period: innings.length, side, ...play });
    inning()[side] += play.points;
  };

  const currentPitcher = () => {
    const outsSinceRelief = outs[battingSide()] - outsUntilRelief[battingSide()];
    if (outsSinceRelief < 0) return startingPitcher;
    return outsSinceRelief < outsInRelief ? reliefPitcher : otherPlayersIndex;
  };

  /** Moves the batter and all runners by this many bases. Returns those who scored. */
  const runBases = (batter: number, bases: number) => {
    const scorers: (number | undefined)[] = [];
    for (let base = 1; base <= bases; base += 1) {
      scorers.push(runners.third);
      runners = { first: base === 1 ? batter : undefined, second: runners.first, third: runners.second };
    }
    // On a single, the runner from second base, who is on third now, usually scores, too.
    if (bases === 1 && runners.third !== undefined && random() < 0.6) {
      scorers.push(runners.third);
      runners.third = undefined;
    }
    return scorers.filter((scorer) => scorer !== undefined);
  };

  /** Moves the batter to first base, and only the runners who must make room. Returns those who scored. */
  const walk = (batter: number) => {
    const { first, second, third } = runners;
    if (first === undefined) runners = { first: batter, second, third };
    else if (second === undefined) runners = { first: batter, second: first, third };
    else {
      runners = { first: batter, second: first, third: second };
      if (third !== undefined) return [third];
    }
    return [];
  };

  const countOut = () => {
    outs[battingSide()] += 1;
    inning().outs += 1;
    if (inning().outs === 3) endHalfInning();
  };

  const endHalfInning = () => {
    const wasTop = inning().status === "TOP";
    inning().status = wasTop ? "MIDDLE" : "FINISHED";
    runners = {};
    secondsToNextPitch = 130;
    // The home team doesn't bat if it leads already.
    if (isLastInning()) isOver = wasTop ? runsOf("home") > runsOf("away") : runsOf("home") !== runsOf("away");
  };

  const startHalfInning = () => {
    if (inning().status === "MIDDLE") Object.assign(inning(), { status: "BOTTOM", outs: 0 });
    else innings.push(newInning());
    // Extra innings start with the last batter on second base.
    const lastBatter = battingOrder[(turns[battingSide()] + battingOrder.length - 1) % battingOrder.length];
    runners = innings.length > regularInnings ? { second: lastBatter } : {};
  };

  const pitch = () => {
    secondsToNextPitch = between(random, 16, 34);
    const side = battingSide();
    const batter = battingOrder[turns[side] % battingOrder.length] ?? otherPlayersIndex;
    const creditPitcher = (statistic: "STRIKEOUTS" | "PITCHING_OUTS" | "HITS_ALLOWED") =>
      credit(opponentOf(side), currentPitcher(), statistic);
    const pitchResult = weighted(random, pitchResults);

    const endTurn = (tag: string, credits: Credit[], scorers: number[] = []) => {
      const runs = scorers.map((scorer) => credit(side, scorer, "RUNS"));
      const battedIn = scorers.length ? [credit(side, batter, "RBIS", scorers.length)] : [];
      recordPlay(side, {
        points: scorers.length,
        credits: [...credits, ...runs, ...battedIn],
        tags: [pitchResult, tag],
      });
      balls = 0;
      strikes = 0;
      turns[side] += 1;
    };

    const hitBall = () => {
      const result = weighted(random, inPlayResults);
      if (result === "out") {
        endTurn("IN_PLAY_OUT", [creditPitcher("PITCHING_OUTS")]);
        countOut();
        return;
      }
      const { bases, statistic, tag } = hits[result];
      hitCounts[side] += 1;
      endTurn(tag, [credit(side, batter, statistic), creditPitcher("HITS_ALLOWED")], runBases(batter, bases));
    };

    if (pitchResult === "BALL") balls += 1;
    // A foul counts as a strike, but never as the third.
    if (pitchResult === "STRIKE" || (pitchResult === "FOUL" && strikes < 2)) strikes += 1;
    if (pitchResult === "IN_PLAY") hitBall();
    else if (balls === 4) endTurn("WALK", [credit(side, batter, "WALKS")], walk(batter));
    else if (strikes === 3) {
      endTurn("STRIKEOUT", [creditPitcher("STRIKEOUTS"), creditPitcher("PITCHING_OUTS")]);
      countOut();
    } else recordPlay(side, { points: 0, credits: [], tags: [pitchResult] });
    // The home team stops as soon as it leads in the last inning.
    if (isLastInning() && inning().status === "BOTTOM" && runsOf("home") > runsOf("away")) isOver = true;
  };

  return {
    playSecond() {
      if (isOver) return;
      secondsToNextPitch -= 1;
      if (secondsToNextPitch > 0) return;
      if (inning().status === "MIDDLE" || inning().status === "FINISHED") startHalfInning();
      pitch();
    },
    isOver: () => isOver,
    periodName: () => String(innings.length),
    remainingShare: () => Math.max(0, 1 - outsMade() / outsPerGame),
    time: outsMade,
    plays,
    addPoints: (side, points) => recordPlay(side, { points, credits: [], tags: [] }),
    scoreboard: () => ({
      home_score: runsOf("home"),
      away_score: runsOf("away"),
      period_name: String(innings.length),
      game_clock: { remaining_time_in_period: "0", stopped: true },
      period_scores: innings.map(({ home, away }, index) => ({
        period_number: String(index + 1),
        home_score: home,
        away_score: away,
        type: "baseball",
      })),
      sport_specific: {
        current_inning: innings.length,
        inning_details: Object.fromEntries(
          innings.map(({ home, away, outs, status }, index) => {
            const hasHomeBatted = status === "BOTTOM" || status === "FINISHED";
            // The home team's runs in an inning are missing until it bats.
            return [index + 1, { runs: { team_a: hasHomeBatted ? home : undefined, team_b: away }, outs, status }];
          }),
        ),
        pitch_count: { balls, strikes },
        match_hits: { team_a: hitCounts.home, team_b: hitCounts.away },
      },
    }),
  };
}
