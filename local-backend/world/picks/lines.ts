import { type Random, seededRandom } from "../random.ts";
import { type Statistic, usualOf } from "./leagues.ts";
import { anOption, aProjection } from "./records.ts";
import type { Outcome, Player, Projection, ProjectionType } from "./schema.ts";

/** A projection with what only the back end knows about it. */
export type Line = Projection & {
  /** Where the line stood before the game, and the regular one beside it. */
  opening: number;
  regularOpening: number;
  /** How many twentieths of the game were left when the line was last made anew. */
  step: number;
  /** Suspended until somebody opens it again, whatever the game does. */
  isHeld: boolean;
};

/** What a player has made of a statistic when so much of the game is left. */
type Made = (left: number) => number;
const results = new WeakMap<Line, Made>();

/** The number that More and Less are about: other types than the regular one have a line of their own. */
export const lineOf = ({ type, value, nonRegularValue }: Pick<Projection, "type" | "value" | "nonRegularValue">) =>
  (type === "REGULAR" ? value : nonRegularValue) ?? 0;

export function setLine(line: Projection, number: number) {
  if (line.type === "REGULAR") line.value = number;
  else line.nonRegularValue = number;
}

const toHalf = (number: number) => Math.max(0.5, Math.round(number) - 0.5);

/** How far a result strays from what was expected: nobody needs twice the usual strokes. */
const strayOf = (key: string) => (key === "STROKES" ? 0.06 : 0.6);

type Alternate = { type: ProjectionType; percentage: number | null; outcomes: Outcome[] };

/** What players are offered beside their regular lines, each on another of their statistics. */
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

type Place = {
  eventId: string;
  player: Player;
  statistics: Statistic[];
  /** The player's place in the line-up: the first ones are the best. */
  rank: number;
  /** Of players in a showcase everyone has an alternate line, one a single line, and one none that is open. */
  isShowcase: boolean;
  /** Where the player's game is played: what he makes of a statistic there, on average and this time. */
  game?: (key: string) => { average: number; made: Made };
};

function openLine(place: Place, statistic: Statistic, opening: number, made: Made, alternate?: Alternate): Line {
  const { type, percentage, outcomes } = alternate ?? { type: "REGULAR", percentage: null, outcomes: ["MORE", "LESS"] };
  const marketId = `${place.eventId}:${place.player.id}:${statistic.key}:${type}`;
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

/** Without a game to look at, players come evenly to a result that is drawn. */
function drawnResult(random: Random, { key }: Statistic, expected: number): Made {
  const result = expected * (1 + strayOf(key) * (random() + random() - 1));
  const final = key === "FANTASY_POINTS" ? result : Math.round(result);
  return (left) => final * (1 - left);
}

/** All lines of a player in an event, the same for the same ids. */
export function openLines(place: Place): Line[] {
  const { eventId, player, statistics, rank, isShowcase, game } = place;
  const random = seededRandom(`${eventId} ${player.id}`);
  const talent = 1.2 - rank * 0.06 + (random() - 0.5) * 0.2;
  const offered = alternates[rank % alternates.length] ?? [];
  const hasAlternate = isShowcase || random() < 0.3;
  const lines: Line[] = [];
  for (const statistic of statistics) {
    const usual = usualOf(statistic, player.position ?? "");
    if (usual === undefined) continue;
    const inGame = game?.(statistic.key);
    const expected = inGame?.average ?? usual * (statistic.key === "STROKES" ? 1 : talent);
    // A whole number can end in a tie.
    const opening = usual > 4 && random() < 0.12 ? Math.round(expected) : toHalf(expected);
    const made = inGame?.made ?? drawnResult(random, statistic, opening);
    lines.push(openLine(place, statistic, opening, made));
    if (hasAlternate && lines.length === 1 && opening > 1)
      lines.push(...offered.map((alternate) => openLine(place, statistic, opening, made, alternate)));
  }
  if (!isShowcase) return lines;
  if (rank === 5) return lines.slice(0, 1);
  if (rank === 4) for (const line of lines) Object.assign(line, { isHeld: true, marketStatus: "SUSPENDED" });
  return lines;
}

/** While games run, their lines are made anew each time another twentieth is over, or a player has reached one. */
const steps = 20;

/**
 * Brings a line to where the game stands. `left` is the share of the game still to be played. Tells whether anything
 * about it has changed.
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
