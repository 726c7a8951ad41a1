import type { Game, Play, Side } from "./game.ts";

/** A period, or a break between two. */
export type Phase = {
  /** The feed's name for this period or break. */
  name: string;
  /** The length in seconds, from which a period's clock counts down. */
  seconds: number;
  /** The name in the period scores. Breaks have none. */
  column?: string;
};

type Rules = {
  /** The sport's `type` in the period scores. */
  type: string;
  regular: Phase[];
  /** Returns the overtime with this number, counted from 1. It is empty if the game may end level. */
  overtime: (count: number) => Phase[];
  /** The feed's name for the time after the game. */
  end: string;
  /** Plays one second with the clock running. */
  play: (field: Field) => void;
  /** The sport's own details. Breaks have none. */
  facts?: () => Record<string, unknown>;
};

/** What a sport's `play` function can read and do. */
export type Field = {
  period: () => string;
  secondsLeft: () => number;
  isLevel: () => boolean;
  record: (side: Side, play: Partial<Pick<Play, "points" | "credits" | "marks">>) => void;
  /** Stops the clock for a while. */
  hold: (seconds: number) => void;
  endPeriod: () => void;
};

/** Creates a game of a sport that is played in timed periods. */
export function timedGame({ type, regular, overtime, end, play, facts = () => ({}) }: Rules): Game {
  const total = { home: 0, away: 0 };
  const columns: { name: string; home: number; away: number }[] = [];
  const nextPhases = [...regular];
  let overtimes = 0;
  let phase: Phase | undefined;
  let secondsLeft = 0;
  let secondsPlayed = 0;
  let stoppedFor = 0;
  const plays: Play[] = [];

  const isLevel = () => total.home === total.away;
  const record: Field["record"] = (side, { points = 0, credits = [], marks = [] }) => {
    plays.push({ at: secondsPlayed, period: columns.length, side, points, credits, marks });
    total[side] += points;
    const column = columns.at(-1);
    if (column) column[side] += points;
  };
  const startNextPhase = () => {
    if (!nextPhases.length && isLevel()) {
      overtimes += 1;
      nextPhases.push(...overtime(overtimes));
    }
    phase = nextPhases.shift();
    secondsLeft = phase?.seconds ?? 0;
    stoppedFor = 0;
    if (phase?.column) columns.push({ name: phase.column, home: 0, away: 0 });
  };
  const field: Field = {
    period: () => phase?.name ?? end,
    secondsLeft: () => secondsLeft,
    isLevel,
    record,
    hold: (seconds) => {
      stoppedFor = seconds;
    },
    endPeriod: () => {
      secondsLeft = 0;
    },
  };
  const remainingPlayTime = () => nextPhases.reduce((sum, { column, seconds }) => sum + (column ? seconds : 0), 0);
  const regularSeconds = remainingPlayTime();
  startNextPhase();

  return {
    playSecond() {
      if (!phase) return;
      if (stoppedFor > 0) {
        stoppedFor -= 1;
        return;
      }
      secondsLeft -= 1;
      if (phase.column) {
        secondsPlayed += 1;
        play(field);
      }
      if (secondsLeft <= 0) startNextPhase();
    },
    isOver: () => !phase,
    period: field.period,
    remaining: () => (overtimes ? 0 : (remainingPlayTime() + (phase?.column ? secondsLeft : 0)) / regularSeconds),
    at: () => secondsPlayed,
    plays,
    score: (side, points) => record(side, { points }),
    board: () => ({
      home_score: total.home,
      away_score: total.away,
      period_name: field.period(),
      game_clock: {
        remaining_time_in_period: String(phase?.column ? secondsLeft : 0),
        stopped: stoppedFor > 0 || !phase?.column,
      },
      period_scores: columns.map(({ name, home, away }) => ({
        period_number: name,
        home_score: home,
        away_score: away,
        type,
      })),
      sport_specific: phase?.column ? facts() : {},
    }),
  };
}
