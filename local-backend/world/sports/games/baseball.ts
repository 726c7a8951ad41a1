import { between, type Random, weighted } from "../../random.ts";
import type { Game, Side } from "./game.ts";

type Inning = { home: number; away: number; outs: number; status: "TOP" | "MIDDLE" | "BOTTOM" | "FINISHED" };

const pitches = [
  ["ball", 37],
  ["strike", 27],
  ["foul", 18],
  ["hit into play", 18],
] as const;

/** Bases that a ball in play is worth. */
const hits = [
  [0, 655],
  [1, 225],
  [2, 72],
  [3, 5],
  [4, 43],
] as const;

const breakSeconds = 130;

const isHomeToCome = (status: Inning["status"]) => status === "TOP" || status === "MIDDLE";

export function baseballGame(random: Random): Game {
  const innings: Inning[] = [{ home: 0, away: 0, outs: 0, status: "TOP" }];
  const hitCount = { home: 0, away: 0 };
  let runners = [false, false, false];
  let balls = 0;
  let strikes = 0;
  let outsMade = 0;
  let nextIn = 20;
  let over = false;

  const inning = () => innings.at(-1) as Inning;
  const batting = (): Side => (inning().status === "TOP" ? "away" : "home");
  const total = (side: Side) => innings.reduce((sum, played) => sum + played[side], 0);
  const isLastInning = () => innings.length >= 9;
  const nextBatter = () => {
    balls = 0;
    strikes = 0;
  };
  const score = (side: Side, runs: number) => {
    inning()[side] += runs;
  };

  const advance = (bases: number) => {
    for (let step = 0; step < bases; step += 1) {
      if (runners[2]) score(batting(), 1);
      runners = [step === 0, runners[0] ?? false, runners[1] ?? false];
    }
    // A single mostly brings the runner home who stood on second.
    if (bases === 1 && runners[2] && random() < 0.6) {
      runners[2] = false;
      score(batting(), 1);
    }
  };

  const walk = () => {
    const free = runners.indexOf(false);
    if (free < 0) score(batting(), 1);
    else runners[free] = true;
    nextBatter();
  };

  const out = () => {
    nextBatter();
    outsMade += 1;
    inning().outs += 1;
    if (inning().outs < 3) return;
    const wasTop = inning().status === "TOP";
    inning().status = wasTop ? "MIDDLE" : "FINISHED";
    runners = [false, false, false];
    nextIn = breakSeconds;
    if (isLastInning()) over = wasTop ? total("home") > total("away") : total("home") !== total("away");
  };

  const startHalf = () => {
    if (inning().status === "MIDDLE") Object.assign(inning(), { status: "BOTTOM", outs: 0 });
    else innings.push({ home: 0, away: 0, outs: 0, status: "TOP" });
    runners = [false, innings.length > 9, false]; // extra innings start with a runner on second
  };

  const pitch = () => {
    nextIn = between(random, 16, 34);
    const thrown = weighted(random, pitches);
    if (thrown === "ball") balls += 1;
    if (thrown === "strike" || (thrown === "foul" && strikes < 2)) strikes += 1;
    if (balls === 4) walk();
    else if (strikes === 3) out();
    else if (thrown === "hit into play") {
      const bases = weighted(random, hits);
      if (bases) {
        hitCount[batting()] += 1;
        advance(bases);
        nextBatter();
      } else out();
    }
    // The home team stops as soon as it leads in the last inning.
    if (isLastInning() && inning().status === "BOTTOM" && total("home") > total("away")) over = true;
  };

  return {
    playSecond() {
      if (over) return;
      nextIn -= 1;
      if (nextIn > 0) return;
      if (inning().status === "MIDDLE" || inning().status === "FINISHED") startHalf();
      pitch();
    },
    isOver: () => over,
    period: () => String(innings.length),
    left: () => Math.max(0, 1 - outsMade / 54),
    score,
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
            // The home team has no runs in an inning, not even none, before it comes to bat.
            { runs: { team_a: isHomeToCome(status) ? undefined : home, team_b: away }, outs, status },
          ]),
        ),
        pitch_count: { balls, strikes },
        match_hits: { team_a: hitCount.home, team_b: hitCount.away },
      },
    }),
  };
}
