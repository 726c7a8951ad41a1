import { createPublisher } from "../../core/publisher.ts";
import { runNowAndOnReset } from "../../core/reset.ts";
import { aPlayer, rosterOf } from "../picks/players.ts";
import { battingOrder } from "../sports/games/baseball.ts";
import { opponentOf, type Play, type Side } from "../sports/games/game.ts";
import { type Match, type MatchDetails, matches, onMatchUpdate, playsOf, type SportName } from "../sports/matches.ts";
import { type Market, openMicroMarket, overrideMarket, stopOffering } from "./markets.ts";
import type { MarketTemplate } from "./marketTemplate.ts";

// Micro markets are bets on the next play, or on the next series of plays: a drive in football, a plate appearance in
// baseball, the time until the next score in other sports.

type MicroMarketTemplate = MarketTemplate & {
  /** How long bets are accepted. A later series may decide them, for example a team's next drive. */
  offeredDuring: "one series" | "one play";
};

type PlayFilter = (play: Play) => boolean;

const hasTag =
  (...tags: string[]): PlayFilter =>
  (play) =>
    tags.some((tag) => play.tags.includes(tag));

const bySide =
  (side: Side, filter: PlayFilter): PlayFilter =>
  (play) =>
    play.side === side && filter(play);

const isScore: PlayFilter = ({ points }) => points > 0;

/** Which plays end a series. */
const endsSeries: Record<SportName, PlayFilter> = {
  Baseball: hasTag("HOME_RUN", "DOUBLE_OR_TRIPLE", "WALK", "SINGLE", "STRIKEOUT", "IN_PLAY_OUT"),
  "American Football": hasTag("DRIVE_END"),
  Basketball: isScore,
  "Ice Hockey": isScore,
};

/** Returns how many series of a team have ended: the plate appearances of its batters, or its drives. */
const countSeries = (match: Match, side: Side) => playsOf(match).filter(bySide(side, endsSeries[match.sport])).length;

/** The numbers of the current series of both teams, and of the current play in it. Both count from 1. */
type Current = { series: number; play: number };

function currentOf(match: Match): Current {
  const plays = playsOf(match);
  const lastEnd = plays.findLastIndex(endsSeries[match.sport]);
  return {
    series: countSeries(match, "home") + countSeries(match, "away") + 1,
    play: plays.slice(lastEnd + 1).filter(({ tags }) => tags.length).length + 1,
  };
}

type MicroOutcome = {
  code: string;
  probability: number;
  /** Which plays make this outcome win. By default those that have its code as a tag. */
  wonBy?: PlayFilter;
};

/** A market that the next play of some kind decides. */
type NextPlayMarket = {
  /** If a play matches several outcomes, the first one wins. */
  outcomes: MicroOutcome[];
  /** Which plays decide the market. By default, all that make an outcome win. */
  decidedBy?: PlayFilter;
  /** The number of deciding plays to skip. 1 if the current drive must end first: its end doesn't decide a bet on the next one. */
  skip?: number;
  /** The code of the outcome that wins if the game ends first. By default stakes are refunded. */
  winnerAtTheEnd?: string;
};

/** Returns the part of a market's template that says who wins, and how likely it is. */
function nextPlayTemplate(match: Match, { outcomes, decidedBy, skip = 0, winnerAtTheEnd }: NextPlayMarket) {
  const playsBefore = playsOf(match).length;
  const codes = outcomes.map(({ code }) => code);
  const filters = outcomes.map(({ code, wonBy = hasTag(code) }) => wonBy);
  const findWinner = (play: Play) => filters.findIndex((isWonBy) => isWonBy(play));
  const isDeciding = decidedBy ?? ((play) => findWinner(play) >= 0);
  return {
    outcomes: codes.map((code) => ({ code })),
    probabilities: outcomes.map(({ probability }) => probability),
    getWinningIndex() {
      const decidingPlay = playsOf(match).slice(playsBefore).filter(isDeciding)[skip];
      if (decidingPlay) return findWinner(decidingPlay); // -1 if all outcomes lose
      const isOver = match.details.status === "FINISHED";
      return isOver && winnerAtTheEnd ? codes.indexOf(winnerAtTheEnd) : undefined;
    },
  };
}

type Inning = { status: string; outs: number };

function currentInningOf({ sport_specific }: MatchDetails) {
  const { current_inning, inning_details } = sport_specific as {
    current_inning: number;
    inning_details: Record<number, Inning>;
  };
  return inning_details[current_inning];
}

/** Returns what a market's name says about the current plate appearance: its number for this batter, and the players. */
function describePlateAppearance(match: Match) {
  const { league, details } = match;
  const batting: Side = currentInningOf(details)?.status === "TOP" ? "away" : "home";
  const rosterOfSide = (side: Side) => rosterOf(league.name, match[side].id);
  const turns = countSeries(match, batting);
  const indexInOrder = turns % battingOrder.length;
  // The roster contains only those batters on whom there are other bets, too.
  const batter =
    rosterOfSide(batting)[battingOrder[indexInOrder] ?? -1] ?? aPlayer({ id: `${match[batting].id}1${indexInOrder}` });
  const pitcher = rosterOfSide(opponentOf(batting)).find(({ position }) => position?.endsWith("P"));
  const describe = ({ firstName, lastName } = { firstName: "", lastName: "" }) => ({
    first_name: firstName,
    last_name: lastName,
  });
  return {
    plate_appearance: Math.floor(turns / battingOrder.length) + 1,
    batter_player: describe(batter),
    pitcher_player: describe(pitcher),
  };
}

function baseballMarkets(match: Match, { play }: Current): MicroMarketTemplate[] {
  const params = describePlateAppearance(match);
  const plateAppearance = {
    category: "plate_appearance",
    layout: "split_standard",
    offeredDuring: "one series",
    params,
  } as const;
  return [
    {
      category: "pitch_by_pitch",
      code: "PITCH_RESULT",
      layout: "split_standard",
      offeredDuring: "one play",
      params: { ...params, pitch_index: play },
      ...nextPlayTemplate(match, {
        outcomes: [
          { code: "IN_PLAY", probability: 0.18 },
          { code: "FOUL", probability: 0.18 },
          { code: "STRIKE", probability: 0.27 },
          { code: "BALL", probability: 0.37 },
        ],
      }),
    },
    {
      ...plateAppearance,
      code: "PLATE_APPEARANCE_RESULT_ON_BASE",
      ...nextPlayTemplate(match, {
        outcomes: [
          { code: "YES", probability: 0.32, wonBy: hasTag("HOME_RUN", "DOUBLE_OR_TRIPLE", "WALK", "SINGLE") },
          { code: "NO", probability: 0.68, wonBy: hasTag("STRIKEOUT", "IN_PLAY_OUT") },
        ],
      }),
    },
    {
      ...plateAppearance,
      code: "PLATE_APPEARANCE_RESULT_EXACT",
      ...nextPlayTemplate(match, {
        outcomes: [
          { code: "HOME_RUN", probability: 0.03 },
          { code: "DOUBLE_OR_TRIPLE", probability: 0.05 },
          { code: "WALK", probability: 0.1 },
          { code: "SINGLE", probability: 0.14 },
          { code: "STRIKEOUT", probability: 0.22 },
          { code: "IN_PLAY_OUT", probability: 0.46 },
        ],
      }),
    },
  ];
}

function footballMarkets(match: Match, { play }: Current): MicroMarketTemplate[] {
  const { ball_possession, down } = match.details.sport_specific;
  const possession: Side = ball_possession === "HOME" ? "home" : "away";
  // During the try after a touchdown, the next drive is the other team's.
  const attacking = down === undefined ? opponentOf(possession) : possession;
  const nextPlay = {
    category: "play_by_play",
    layout: "split_standard",
    offeredDuring: "one play",
    params: { drive_index: countSeries(match, attacking) + 1, play },
  } as const;
  const nextDriveOf = (side: Side): MicroMarketTemplate => {
    const drivesBefore = side === attacking ? 1 : 0;
    return {
      category: "drive",
      code: "TEAM_NEXT_DRIVE_OUTCOME",
      layout: "split_standard",
      offeredDuring: "one series",
      params: { drive_index: countSeries(match, side) + drivesBefore + 1, team_id: match[side].id },
      ...nextPlayTemplate(match, {
        decidedBy: bySide(side, hasTag("DRIVE_END")),
        skip: drivesBefore,
        outcomes: [
          { code: "ANY_TURNOVER", probability: 0.16 },
          { code: "FIELD_GOAL", probability: 0.16 },
          { code: "TOUCHDOWN", probability: 0.22 },
          { code: "PUNT", probability: 0.46 },
        ],
      }),
    };
  };
  return [
    {
      ...nextPlay,
      code: "NEXT_PLAY_IS_FIRST_DOWN",
      ...nextPlayTemplate(match, {
        outcomes: [
          { code: "YES", probability: 0.28, wonBy: hasTag("FIRST_DOWN") },
          { code: "NO", probability: 0.72, wonBy: hasTag("SNAP") },
        ],
      }),
    },
    {
      ...nextPlay,
      code: "NEXT_PLAY_OFFENSIVE_TOUCHDOWN",
      ...nextPlayTemplate(match, {
        outcomes: [
          { code: "YES", probability: 0.05, wonBy: hasTag("TOUCHDOWN") },
          { code: "NO", probability: 0.95, wonBy: hasTag("SNAP") },
        ],
      }),
    },
    nextDriveOf("away"),
    nextDriveOf("home"),
  ];
}

function basketballMarkets(match: Match): MicroMarketTemplate[] {
  const { home_score, away_score } = match.details;
  const nextBasket = { category: "play_by_play", layout: "split_standard", offeredDuring: "one series" } as const;
  const nextBasketOf = (side: Side): MicroMarketTemplate => ({
    ...nextBasket,
    code: "TEAM_NEXT_FIELD_GOAL_TYPE",
    params: { team_id: match[side].id, team_score_at_creation: side === "home" ? home_score : away_score },
    ...nextPlayTemplate(match, {
      outcomes: [
        { code: "THREE_POINTER", probability: 0.3, wonBy: bySide(side, hasTag("THREE_POINTER")) },
        { code: "TWO_POINTER", probability: 0.7, wonBy: bySide(side, hasTag("TWO_POINTER")) },
      ],
    }),
  });
  return [
    {
      ...nextBasket,
      code: "TEAM_TO_SCORE_NEXT_FIELD_GOAL",
      params: { home_score_at_creation: home_score, away_score_at_creation: away_score },
      ...nextPlayTemplate(match, {
        outcomes: [
          { code: "HOME", probability: 0.5, wonBy: bySide("home", hasTag("FIELD_GOAL")) },
          { code: "AWAY", probability: 0.5, wonBy: bySide("away", hasTag("FIELD_GOAL")) },
        ],
      }),
    },
    nextBasketOf("away"),
    nextBasketOf("home"),
  ];
}

function hockeyMarkets(match: Match): MicroMarketTemplate[] {
  const { home_score, away_score } = match.details;
  // Becomes likely in the last quarter of the game, but never certain.
  const noGoalProbability = Math.min(0.95, Math.max(0.04, 1 - 4 * match.remainingShare));
  const goalProbability = (1 - noGoalProbability) / 2; // of each team
  return [
    {
      category: "play_by_play",
      code: "TEAM_NEXT_TO_SCORE",
      layout: "three_split_standard",
      offeredDuring: "one series",
      params: { score_index: home_score + away_score + 1 },
      ...nextPlayTemplate(match, {
        outcomes: [
          { code: "NEITHER", probability: noGoalProbability },
          { code: "HOME", probability: goalProbability, wonBy: bySide("home", isScore) },
          { code: "AWAY", probability: goalProbability, wonBy: bySide("away", isScore) },
        ],
        winnerAtTheEnd: "NEITHER",
      }),
    },
  ];
}

const marketsBySport: Record<SportName, (match: Match, current: Current) => MicroMarketTemplate[]> = {
  Baseball: baseballMarkets,
  "American Football": footballMarkets,
  Basketball: basketballMarkets,
  "Ice Hockey": hockeyMarkets,
};

function isInPlay({ sport, details }: Match) {
  if (details.status !== "LIVE") return false;
  if (sport === "Baseball") return /TOP|BOTTOM/.test(currentInningOf(details)?.status ?? "");
  return !/HALF_TIME|BEFORE|COMPLETED|POST|PRE/.test(details.period_name);
}

type Progress = {
  /** Undefined during a break, after which all markets are replaced. */
  current: Current | undefined;
  /** The keys consist of the market's code and team. */
  openMarkets: Map<string, Market>;
};

const progressByMatch = new Map<Match, Progress>();

const newMarkets = createPublisher<[market: Market]>();
/** Subscribes to each micro market that opens. */
export const onNewMarket = newMarkets.subscribe;

/** Opens the markets on a new play, and on its series if that is new too, in place of those on earlier ones. */
function replaceMarkets(match: Match, { openMarkets }: Progress, current: Current, isNewSeries: boolean) {
  for (const template of marketsBySport[match.sport](match, current)) {
    const key = `${template.code} ${template.params?.team_id}`;
    const previous = openMarkets.get(key);
    if (previous && template.offeredDuring === "one series" && !isNewSeries) continue;
    if (previous) stopOffering(previous);
    const market = openMicroMarket(match, template);
    openMarkets.set(key, market);
    newMarkets.publish(market);
  }
}

function suspendMarkets({ openMarkets }: Progress) {
  for (const market of openMarkets.values())
    if (market.status === "OPENED") overrideMarket(market, { status: "SUSPENDED" });
}

function updateMicroMarkets(match: Match) {
  const progress = progressByMatch.get(match) ?? { current: undefined, openMarkets: new Map() };
  progressByMatch.set(match, progress);
  if (!isInPlay(match)) {
    suspendMarkets(progress);
    progress.current = undefined;
    return;
  }

  const before = progress.current;
  const now = currentOf(match);
  progress.current = now;
  const isNewSeries = now.series !== before?.series;
  if (isNewSeries || now.play !== before?.play) replaceMarkets(match, progress, now, isNewSeries);
}

runNowAndOnReset(() => {
  progressByMatch.clear();
  for (const match of matches) if (match.details.status === "LIVE") updateMicroMarkets(match);
});

onMatchUpdate((match) => {
  if (match.details.status !== "NOTSTARTED") updateMicroMarkets(match);
});
