import type { Game, Play, Side } from "./game.ts";

/** A period, or a break between two. */
export type Phase = {
  /** The feed's name for this period or break. */
  name: string;
  /** The length in seconds, from which a period's clock counts down. */
  seconds: number;
  /** The name in the period scores. Breaks have none. */
  nameInScores?: string;
};

const isPeriod = (phase: Phase | undefined) => phase?.nameInScores !== undefined;

/** Returns the length of these phases without the breaks. */
const playingSeconds = (phases: Phase[]) => phases.filter(isPeriod).reduce((sum, { seconds }) => sum + seconds, 0);

type SportRules = {
  /** The sport's `type` in the period scores. */
  sportCode: string;
  regularPhases: Phase[];
  /** Returns the phases of an overtime by its number, counted from 1. There are none if the game may end tied. */
  overtimePhases: (overtimeNumber: number) => Phase[];
  /** The feed's name for the time after the game. */
  nameAfterGame: string;
  /** Called for each second of a period in which the clock runs. */
  playOneSecond: (controls: GameControls) => void;
  /** The sport's own details. Breaks have none. */
  sportDetails?: () => Record<string, unknown>;
};

type PlayResult = Partial<Pick<Play, "points" | "credits" | "tags">>;

/** What a sport's `playOneSecond` function can read and do. */
export type GameControls = {
  periodName: () => string;
  secondsLeft: () => number;
  isTied: () => boolean;
  recordPlay: (side: Side, result: PlayResult) => void;
  stopClock: (seconds: number) => void;
  endPeriod: () => void;
};

/** Creates a game of a sport that is played in timed periods. */
export function timedGame({
  sportCode,
  regularPhases,
  overtimePhases,
  nameAfterGame,
  playOneSecond,
  sportDetails = () => ({}),
}: SportRules): Game {
  const score = { home: 0, away: 0 };
  const periodScores: { name: string; home: number; away: number }[] = [];
  const nextPhases = [...regularPhases];
  let overtimes = 0;
  /** Undefined after the game. */
  let phase: Phase | undefined;
  let secondsLeft = 0;
  /** The playing time of the phases after this one. Kept, because forecasts read the remaining share after every second. */
  let laterSeconds = 0;
  let secondsPlayed = 0;
  /** The seconds until a stopped clock runs again. */
  let stoppedSeconds = 0;
  const plays: Play[] = [];

  const periodName = () => phase?.name ?? nameAfterGame;
  const isTied = () => score.home === score.away;

  const recordPlay = (side: Side, { points = 0, credits = [], tags = [] }: PlayResult) => {
    plays.push({ time: secondsPlayed, period: periodScores.length, side, points, credits, tags });
    score[side] += points;
    const periodScore = periodScores.at(-1);
    if (periodScore) periodScore[side] += points;
  };

  const startNextPhase = () => {
    if (!nextPhases.length && isTied()) {
      overtimes += 1;
      nextPhases.push(...overtimePhases(overtimes));
    }
    phase = nextPhases.shift();
    secondsLeft = phase?.seconds ?? 0;
    laterSeconds = playingSeconds(nextPhases);
    stoppedSeconds = 0;
    if (phase?.nameInScores) periodScores.push({ name: phase.nameInScores, home: 0, away: 0 });
  };

  const controls: GameControls = {
    periodName,
    secondsLeft: () => secondsLeft,
    isTied,
    recordPlay,
    stopClock: (seconds) => {
      stoppedSeconds = seconds;
    },
    endPeriod: () => {
      secondsLeft = 0;
    },
  };

  const regularSeconds = playingSeconds(regularPhases);
  const remainingSeconds = () => laterSeconds + (isPeriod(phase) ? secondsLeft : 0);
  startNextPhase();

  return {
    playSecond() {
      if (!phase) return;
      if (stoppedSeconds > 0) {
        stoppedSeconds -= 1;
        return;
      }
      secondsLeft -= 1;
      if (isPeriod(phase)) {
        secondsPlayed += 1;
        playOneSecond(controls);
      }
      if (secondsLeft <= 0) startNextPhase();
    },
    isOver: () => !phase,
    periodName,
    remainingShare: () => (overtimes ? 0 : remainingSeconds() / regularSeconds),
    time: () => secondsPlayed,
    plays,
    addPoints: (side, points) => recordPlay(side, { points }),
    scoreboard: () => ({
      home_score: score.home,
      away_score: score.away,
      period_name: periodName(),
      game_clock: {
        remaining_time_in_period: String(isPeriod(phase) ? secondsLeft : 0),
        stopped: stoppedSeconds > 0 || !isPeriod(phase),
      },
      period_scores: periodScores.map(({ name, home, away }) => ({
        period_number: name,
        home_score: home,
        away_score: away,
        type: sportCode,
      })),
      sport_specific: isPeriod(phase) ? sportDetails() : {},
    }),
  };
}
