import { type Random, seededRandom } from "../random.ts";
import { averageForPosition, type Statistic } from "./leagues.ts";
import { anOption, aProjection } from "./records.ts";
import type { Outcome, Player, Projection, ProjectionType } from "./schema.ts";

/** A projection with the back end's own data. */
export type Line = Projection & {
  /** This line before the game, and the regular line of the same statistic then. */
  opening: number;
  regularOpening: number;
  /** How many twentieths of the game were left when the line was last updated. */
  step: number;
  /** Suspended by a test or developer, who must also reopen it. */
  isHeld: boolean;
};

/** Returns a player's statistic when this share of the game is left. */
type Made = (left: number) => number;
const results = new WeakMap<Line, Made>();

/** The value that More and Less refer to. All types except the regular one have their own line. */
export const lineOf = ({ type, value, nonRegularValue }: Pick<Projection, "type" | "value" | "nonRegularValue">) =>
  (type === "REGULAR" ? value : nonRegularValue) ?? 0;

export function setLine(line: Projection, number: number) {
  if (line.type === "REGULAR") line.value = number;
  else line.nonRegularValue = number;
}

const toHalf = (number: number) => Math.max(0.5, Math.round(number) - 0.5);

/** The largest deviation of a result from its expected value, as a share. Golf scores vary little. */
const maxDeviationOf = (key: string) => (key === "STROKES" ? 0.06 : 0.6);

type Alternate = { type: ProjectionType; percentage: number | null; outcomes: Outcome[] };

/** Sets of lines with other types. Each player gets one beside the regular lines. */
const alternates: Alternate[][] = [
  [{ type: "SPECIAL", percentage: -25, outcomes: ["MORE"] }],
  [
    { type: "BOOSTED", percentage: null, outcomes: ["MORE"] },
    { type: "EDGE_1", percentage: null, outcomes: ["LESS"] },
  ],
  [{ type: "SPECIAL", percentage: 20, outcomes: ["LESS"] }],
  [{ type: "ANCHOR", percentage: -40, outcomes: ["MORE"] }],
  [{ type: "MINI_BOOSTED", percentage: 10, outcomes: ["MORE"] }],
  [{ type: "EDGE_2", percentage: -15, outcomes: ["MORE"] }],
  [{ type: "SUPER_BOOSTED", percentage: 30, outcomes: ["MORE"] }],
  [{ type: "FREE_PICK", percentage: -60, outcomes: ["MORE"] }],
];

type PlayerOffer = {
  eventId: string;
  player: Player;
  statistics: Statistic[];
  /** The player's index in the line-up. The best players come first. */
  rank: number;
  /**
   * In a showcase every player has alternate lines, except one with a single line and one whose lines are all
   * suspended.
   */
  isShowcase: boolean;
  /** The player's average and actual statistics, if the game is simulated. */
  game?: (key: string) => { average: number; made: Made };
};

function openLine(offer: PlayerOffer, statistic: Statistic, opening: number, made: Made, alternate?: Alternate): Line {
  const { type, percentage, outcomes } = alternate ?? { type: "REGULAR", percentage: null, outcomes: ["MORE", "LESS"] };
  const marketId = `${offer.eventId}:${offer.player.id}:${statistic.key}:${type}`;
  const ownLine = percentage === null ? opening : toHalf(opening * (1 + percentage / 100));
  const { key, name, label, order } = statistic;
  const line: Line = {
    ...aProjection(),
    marketId,
    type,
    key,
    name,
    label,
    order,
    value: opening,
    nonRegularPercentage: percentage,
    nonRegularValue: type === "REGULAR" ? null : ownLine,
    allowedOptions: outcomes.map((outcome) => anOption(outcome, `${marketId}:${outcome}`)),
    opening: ownLine,
    regularOpening: opening,
    step: steps,
    isHeld: false,
  };
  results.set(line, made);
  return line;
}

/** Without a simulated game, the final value is random and reached at a steady pace. */
function drawnResult(random: Random, { key }: Statistic, expected: number): Made {
  const result = expected * (1 + maxDeviationOf(key) * (random() + random() - 1));
  const final = key === "FANTASY_POINTS" ? result : Math.round(result);
  return (left) => final * (1 - left);
}

/** Returns a player's lines in an event, always the same for the same ids. */
export function openLines(offer: PlayerOffer): Line[] {
  const { eventId, player, statistics, rank, isShowcase, game } = offer;
  const random = seededRandom(`${eventId} ${player.id}`);
  const talent = 1.2 - rank * 0.06 + (random() - 0.5) * 0.2;
  const offered = alternates[rank % alternates.length] ?? [];
  const hasAlternate = isShowcase || random() < 0.3;
  const lines: Line[] = [];
  for (const statistic of statistics) {
    const usual = averageForPosition(statistic, player.position ?? "");
    if (usual === undefined) continue;
    const inGame = game?.(statistic.key);
    const expected = inGame?.average ?? usual * (statistic.key === "STROKES" ? 1 : talent);
    // A whole number allows a tie.
    const opening = usual > 4 && random() < 0.12 ? Math.round(expected) : toHalf(expected);
    const made = inGame?.made ?? drawnResult(random, statistic, opening);
    lines.push(openLine(offer, statistic, opening, made));
    if (hasAlternate && lines.length === 1 && opening > 1)
      lines.push(...offered.map((alternate) => openLine(offer, statistic, opening, made, alternate)));
  }
  if (!isShowcase) return lines;
  if (rank === 5) return lines.slice(0, 1);
  if (rank === 4) for (const line of lines) Object.assign(line, { isHeld: true, marketStatus: "SUSPENDED" });
  return lines;
}

/** During games, lines are updated after each twentieth, or when a player has reached them. */
const steps = 20;

/**
 * Updates a line from its game. `left` is the share of the game that is still to be played. Returns whether the line has
 * changed.
 */
export function playLine(line: Line, left: number, hasLiveLines: boolean): boolean {
  const before = [line.currentValue, line.marketStatus, lineOf(line)].join();
  const made = results.get(line)?.(left) ?? 0;
  line.currentValue = line.key === "FANTASY_POINTS" ? Math.round(made * 10) / 10 : Math.floor(made);
  line.isLive = hasLiveLines;
  const step = Math.ceil(left * steps);
  const isOpen = hasLiveLines && step > 1 && !line.isHeld && seededRandom(`${line.marketId} ${step}`)() > 0.05;
  line.marketStatus = isOpen ? "OPENED" : "SUSPENDED";
  if (isOpen && (step !== line.step || made >= lineOf(line))) {
    const expected = (opening: number) => Math.max(Math.floor(made) + 0.5, toHalf(made + opening * left));
    line.step = step;
    line.value = expected(line.regularOpening);
    setLine(line, expected(line.opening));
  }
  return before !== [line.currentValue, line.marketStatus, lineOf(line)].join();
}
