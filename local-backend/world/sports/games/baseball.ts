import { between, type Random, weighted } from "../../random.ts";
import { type Credit, type Game, other, type Play, type Side } from "./game.ts";
import { credit, others } from "./statistics.ts";

type Inning = { home: number; away: number; outs: number; status: "TOP" | "MIDDLE" | "BOTTOM" | "FINISHED" };

const pitches = [
  ["BALL", 37],
  ["STRIKE", 27],
  ["FOUL", 18],
  ["IN_PLAY", 18],
] as const;

/** The number of bases for a ball in play, with weights. */
const hits = [
  [0, 655],
  [1, 225],
  [2, 72],
  [3, 5],
  [4, 43],
] as const;

const hitNames = ["SINGLES", "DOUBLES", "TRIPLES", "HOME_RUNS"] as const;
const hitMarks = ["SINGLE", "DOUBLE_OR_TRIPLE", "DOUBLE_OR_TRIPLE", "HOME_RUN"];

/** The batting order, by index in the line-up: six fielders and three others. */
const battingOrder = [1, 2, 3, 4, 5, 6, others, others, others];
const starter = 0;
const reliever = 7;
const breakSeconds = 130;

const isHomeStillToBat = (status: Inning["status"]) => status === "TOP" || status === "MIDDLE";

export function baseballGame(random: Random): Game {
  const innings: Inning[] = [{ home: 0, away: 0, outs: 0, status: "TOP" }];
  const hitCount = { home: 0, away: 0 };
  const plays: Play[] = [];
  const batters = { home: 0, away: 0 };
  const outsAgainst = { home: 0, away: 0 };
  /** The number of outs after which the other team replaces its starting pitcher. */
  const starterOuts = { home: between(random, 12, 22), away: between(random, 12, 22) };
  const relieverOuts = between(random, 1, 5);
  /** The runners on the bases, by index in the line-up. */
  let runners: (number | undefined)[] = [];
  let balls = 0;
  let strikes = 0;
  let outsMade = 0;
  let secondsToNextPitch = 20;
  let over = false;

  const inning = () => innings.at(-1) as Inning;
  const batting = (): Side => (inning().status === "TOP" ? "away" : "home");
  const total = (side: Side) => innings.reduce((sum, played) => sum + played[side], 0);
  const isLastInning = () => innings.length >= 9;

  const record = (side: Side, play: Pick<Play, "points" | "credits" | "marks">) => {
    plays.push({ at: outsMade + 1, period: innings.length, side, ...play });
    inning()[side] += play.points;
  };

  const pitcher = () => {
    const outsInRelief = outsAgainst[batting()] - starterOuts[batting()];
    if (outsInRelief < 0) return starter;
    return outsInRelief < relieverOuts ? reliever : others;
  };

  /** Advances the batter and all runners by this many bases. Returns those who scored. */
  const advance = (batter: number, bases: number) => {
    const scorers: number[] = [];
    const scores = (runner: number | undefined) => runner !== undefined && scorers.push(runner);
    for (let step = 0; step < bases; step += 1) {
      scores(runners[2]);
      runners = [step === 0 ? batter : undefined, runners[0], runners[1]];
    }
    // A runner on second usually scores on a single.
    if (bases === 1 && runners[2] !== undefined && random() < 0.6) {
      scores(runners[2]);
      runners[2] = undefined;
    }
    return scorers;
  };

  const walk = (batter: number) => {
    const freeBase = [0, 1, 2].find((base) => runners[base] === undefined);
    const scorer = freeBase === undefined ? runners[2] : undefined;
    runners.splice(freeBase ?? 2, 1);
    runners.unshift(batter);
    return scorer === undefined ? [] : [scorer];
  };

  const out = () => {
    outsMade += 1;
    outsAgainst[batting()] += 1;
    inning().outs += 1;
    if (inning().outs < 3) return;
    const wasTop = inning().status === "TOP";
    inning().status = wasTop ? "MIDDLE" : "FINISHED";
    runners = [];
    secondsToNextPitch = breakSeconds;
    if (isLastInning()) over = wasTop ? total("home") > total("away") : total("home") !== total("away");
  };

  const startHalf = () => {
    if (inning().status === "MIDDLE") Object.assign(inning(), { status: "BOTTOM", outs: 0 });
    else innings.push({ home: 0, away: 0, outs: 0, status: "TOP" });
    // Extra innings start with the last batter on second base.
    runners = innings.length > 9 ? [undefined, battingOrder[(batters[batting()] + 8) % 9]] : [];
  };

  const pitch = () => {
    secondsToNextPitch = between(random, 16, 34);
    const side = batting();
    const batter = battingOrder[batters[side] % 9] ?? others;
    const creditBatter = (statistic: Parameters<typeof credit>[2], amount?: number) =>
      credit(side, batter, statistic, amount);
    const creditPitcher = (statistic: Parameters<typeof credit>[2]) => credit(other(side), pitcher(), statistic);
    const endTurn = (mark: string, credits: Credit[], scorers: number[] = []) => {
      record(side, {
        points: scorers.length,
        credits: [
          ...credits,
          ...scorers.map((runner) => credit(side, runner, "RUNS")),
          ...(scorers.length ? [creditBatter("RBIS", scorers.length)] : []),
        ],
        marks: [pitchResult, mark],
      });
      balls = 0;
      strikes = 0;
      batters[side] += 1;
    };

    const pitchResult = weighted(random, pitches);
    if (pitchResult === "BALL") balls += 1;
    if (pitchResult === "STRIKE" || (pitchResult === "FOUL" && strikes < 2)) strikes += 1;
    if (balls === 4) endTurn("WALK", [creditBatter("WALKS")], walk(batter));
    else if (strikes === 3) {
      endTurn("STRIKEOUT", [creditPitcher("STRIKEOUTS"), creditPitcher("PITCHING_OUTS")]);
      out();
    } else if (pitchResult !== "IN_PLAY") record(side, { points: 0, credits: [], marks: [pitchResult] });
    else {
      const bases = weighted(random, hits);
      const hit = hitNames[bases - 1];
      if (hit) {
        hitCount[side] += 1;
        endTurn(hitMarks[bases - 1] ?? "", [creditBatter(hit), creditPitcher("HITS_ALLOWED")], advance(batter, bases));
      } else {
        endTurn("IN_PLAY_OUT", [creditPitcher("PITCHING_OUTS")]);
        out();
      }
    }
    // The home team stops as soon as it leads in the last inning.
    if (isLastInning() && inning().status === "BOTTOM" && total("home") > total("away")) over = true;
  };

  return {
    playSecond() {
      if (over) return;
      secondsToNextPitch -= 1;
      if (secondsToNextPitch > 0) return;
      if (inning().status === "MIDDLE" || inning().status === "FINISHED") startHalf();
      pitch();
    },
    isOver: () => over,
    period: () => String(innings.length),
    remaining: () => Math.max(0, 1 - outsMade / 54),
    at: () => outsMade,
    plays,
    score: (side, points) => record(side, { points, credits: [], marks: [] }),
    board: () => ({
      home_score: total("home"),
      away_score: total("away"),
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
          innings.map(({ home, away, outs, status }, index) => [
            index + 1,
            // The home team's runs in an inning are missing until it bats.
            { runs: { team_a: isHomeStillToBat(status) ? undefined : home, team_b: away }, outs, status },
          ]),
        ),
        pitch_count: { balls, strikes },
        match_hits: { team_a: hitCount.home, team_b: hitCount.away },
      },
    }),
  };
}
