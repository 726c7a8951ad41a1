import { onReset } from "../../core/onReset.ts";
import { createPublisher } from "../../core/publisher.ts";
import { rosterOf } from "../picks/players.ts";
import type { Play, Side } from "../sports/games/game.ts";
import { type Match, type MatchDetails, matches, onMatchUpdate, playsOf, type SportName } from "../sports/matches.ts";
import { closeMarket, type Market, openMicroMarket, overrideMarket } from "./markets.ts";
import type { Offer } from "./offer.ts";

/** The current drive and play of a game, both counted from 1. */
type Moment = { series: number; play: number };

/** An offer on a single play or on a series of plays. */
type MicroOffer = Offer & { lasts: keyof Moment };

type IsAbout = (play: Play) => boolean;
const marked =
  (...marks: string[]): IsAbout =>
  (play) =>
    marks.some((mark) => play.marks.includes(mark));
const by =
  (side: Side, is: IsAbout): IsAbout =>
  (play) =>
    play.side === side && is(play);
const isScore: IsAbout = ({ points }) => points > 0;

/** An outcome: its code, its probability, and which plays lead to it (by default those marked with the code). */
type Answer = [code: string, chance: number, is?: IsAbout];

type Question = {
  answers: Answer[];
  /** Which plays decide the offer. By default, all plays that lead to one of the outcomes. */
  about?: IsAbout;
  /** The number of plays to skip. The current drive, for example, isn't the next one. */
  skip?: number;
  /** The outcome if the game ends first. By default stakes are refunded. */
  atTheEnd?: string;
};

/** Creates an offer on the next play of a kind. */
function next(match: Match, { answers, about, skip = 0, atTheEnd }: Question) {
  const from = playsOf(match).length;
  const tests = answers.map(([code, , is = marked(code)]) => is);
  const isAbout: IsAbout = about ?? ((play) => tests.some((is) => is(play)));
  const codes = answers.map(([code]) => code);
  return {
    outcomes: codes.map((code) => ({ code })),
    chances: answers.map(([, chance]) => chance),
    winner: () => {
      const play = playsOf(match).slice(from).filter(isAbout)[skip];
      const outcomeIndex = play ? tests.findIndex((is) => is(play)) : codes.indexOf(atTheEnd ?? "");
      if (play) return outcomeIndex < 0 ? codes.length : outcomeIndex;
      return match.details.status === "FINISHED" && outcomeIndex >= 0 ? outcomeIndex : undefined;
    },
  };
}

type Inning = { status: string; outs: number };
const inningOf = ({ sport_specific }: MatchDetails) => {
  const { current_inning, inning_details } = sport_specific as {
    current_inning: number;
    inning_details: Record<number, Inning>;
  };
  return inning_details[current_inning];
};

function batterAndPitcher({ details, league, home, away }: Match, turn: number) {
  const [batting, fielding] = inningOf(details)?.status === "TOP" ? [away, home] : [home, away];
  const named = ({ firstName, lastName } = { firstName: "", lastName: "" }) => ({
    first_name: firstName,
    last_name: lastName,
  });
  const batters = rosterOf(league.name, batting.id).filter(({ position }) => !position?.endsWith("P"));
  return {
    batter_player: named(batters[turn % batters.length]),
    pitcher_player: named(rosterOf(league.name, fielding.id)[0]),
  };
}

const offers: Record<SportName, (match: Match, moment: Moment) => MicroOffer[]> = {
  Baseball(match, { series, play }) {
    const params = { plate_appearance: series, ...batterAndPitcher(match, series) };
    const appearance = { category: "plate_appearance", layout: "split_standard", lasts: "series", params } as const;
    return [
      {
        category: "pitch_by_pitch",
        code: "PITCH_RESULT",
        layout: "split_standard",
        lasts: "play",
        params: { ...params, pitch_index: play },
        ...next(match, {
          answers: [
            ["IN_PLAY", 0.18],
            ["FOUL", 0.18],
            ["STRIKE", 0.27],
            ["BALL", 0.37],
          ],
        }),
      },
      {
        ...appearance,
        code: "PLATE_APPEARANCE_RESULT_ON_BASE",
        ...next(match, {
          answers: [
            ["YES", 0.32, marked("HOME_RUN", "DOUBLE_OR_TRIPLE", "WALK", "SINGLE")],
            ["NO", 0.68, marked("STRIKEOUT", "IN_PLAY_OUT")],
          ],
        }),
      },
      {
        ...appearance,
        code: "PLATE_APPEARANCE_RESULT_EXACT",
        ...next(match, {
          answers: [
            ["HOME_RUN", 0.03],
            ["DOUBLE_OR_TRIPLE", 0.05],
            ["WALK", 0.1],
            ["SINGLE", 0.14],
            ["STRIKEOUT", 0.22],
            ["IN_PLAY_OUT", 0.46],
          ],
        }),
      },
    ];
  },
  "American Football"(match, { series: drive_index, play }) {
    const nextPlay = { category: "play_by_play", layout: "split_standard", lasts: "play" } as const;
    const { home, away, details } = match;
    return [
      {
        ...nextPlay,
        code: "NEXT_PLAY_IS_FIRST_DOWN",
        params: { drive_index, play },
        ...next(match, {
          answers: [
            ["YES", 0.28, marked("FIRST_DOWN")],
            ["NO", 0.72, marked("SNAP")],
          ],
        }),
      },
      {
        ...nextPlay,
        code: "NEXT_PLAY_OFFENSIVE_TOUCHDOWN",
        params: { drive_index, play },
        ...next(match, {
          answers: [
            ["YES", 0.05, marked("TOUCHDOWN")],
            ["NO", 0.95, marked("SNAP")],
          ],
        }),
      },
      ...([away, home] as const).map(({ id }): MicroOffer => {
        const side = id === home.id ? "home" : "away";
        const hasBall = details.sport_specific.ball_possession === side.toUpperCase();
        return {
          category: "drive",
          code: "TEAM_NEXT_DRIVE_OUTCOME",
          layout: "split_standard",
          lasts: "series",
          params: { drive_index: drive_index + 1, team_id: id },
          ...next(match, {
            about: by(side, marked("DRIVE")),
            skip: Number(hasBall),
            answers: [
              ["ANY_TURNOVER", 0.16],
              ["FIELD_GOAL", 0.16],
              ["TOUCHDOWN", 0.22],
              ["PUNT", 0.46],
            ],
          }),
        };
      }),
    ];
  },
  Basketball(match) {
    const { home, away, details } = match;
    const { home_score, away_score } = details;
    const sideOf = (id: string) => (id === home.id ? "home" : "away");
    const nextBasket = { category: "play_by_play", layout: "split_standard", lasts: "series" } as const;
    return [
      {
        ...nextBasket,
        code: "TEAM_TO_SCORE_NEXT_FIELD_GOAL",
        params: { home_score_at_creation: home_score, away_score_at_creation: away_score },
        ...next(match, {
          answers: [
            ["HOME", 0.5, by("home", marked("FIELD_GOAL"))],
            ["AWAY", 0.5, by("away", marked("FIELD_GOAL"))],
          ],
        }),
      },
      ...[away, home].map(
        ({ id }): MicroOffer => ({
          ...nextBasket,
          code: "TEAM_NEXT_FIELD_GOAL_TYPE",
          params: { team_id: id, team_score_at_creation: id === home.id ? home_score : away_score },
          ...next(match, {
            answers: [
              ["THREE_POINTER", 0.3, by(sideOf(id), marked("THREE_POINTER"))],
              ["TWO_POINTER", 0.7, by(sideOf(id), marked("TWO_POINTER"))],
            ],
          }),
        }),
      ),
    ];
  },
  "Ice Hockey": (match) => [
    {
      category: "play_by_play",
      code: "TEAM_NEXT_TO_SCORE",
      layout: "three_split_standard",
      lasts: "series",
      params: { score_index: match.details.home_score + match.details.away_score + 1 },
      ...next(match, {
        answers: [
          ["NEITHER", Math.max(0.04, 1 - 4 * match.left)],
          ["HOME", 0.48, by("home", isScore)],
          ["AWAY", 0.48, by("away", isScore)],
        ],
        atTheEnd: "NEITHER",
      }),
    },
  ],
};

/** Returns values that differ after each series and after each play, to detect when offers must be replaced. */
function fingerprintsOf({ sport, details }: Match) {
  const { home_score, away_score, sport_specific } = details;
  const score = `${home_score}-${away_score}`;
  const { ball_possession, down, yardline, match_hits, pitch_count } = sport_specific as Record<string, object>;
  if (sport === "American Football") return { series: String(ball_possession), play: `${down} ${yardline}` };
  if (sport !== "Baseball") return { series: score, play: score };
  const { balls = 0, strikes = 0 } = (pitch_count ?? {}) as { balls?: number; strikes?: number };
  return {
    series: JSON.stringify([score, match_hits, inningOf(details)]),
    play: `${balls}-${strikes}`,
    pitches: balls + strikes,
  };
}

const isInPlay = ({ sport, details }: Match) =>
  details.status === "LIVE" &&
  (sport === "Baseball"
    ? /TOP|BOTTOM/.test(inningOf(details)?.status ?? "")
    : !/HALF_TIME|BEFORE|COMPLETED|POST|PRE/.test(details.period_name));

type Course = { moment: Moment; fingerprints: ReturnType<typeof fingerprintsOf>; open: Map<string, Market> };
const courses = new Map<Match, Course>();

const newMarkets = createPublisher<[market: Market]>();
/** Subscribes to each market that replaces the previous one. */
export const onNewMarket = newMarkets.subscribe;

const slotOf = ({ code, params }: Offer) => `${code} ${params?.team_id}`;

function replace(course: Course, match: Match, isOver: (offer: MicroOffer) => boolean) {
  for (const offer of offers[match.sport](match, course.moment)) {
    const before = course.open.get(slotOf(offer));
    if (before && !isOver(offer)) continue;
    if (before) closeMarket(before);
    const market = openMicroMarket(match, offer);
    course.open.set(slotOf(offer), market);
    newMarkets.publish(market);
  }
}

function follow(match: Match) {
  const course = courses.get(match) ?? {
    moment: { series: 1, play: 1 },
    fingerprints: fingerprintsOf(match),
    open: new Map(),
  };
  courses.set(match, course);
  if (!isInPlay(match)) {
    for (const market of course.open.values())
      if (market.status === "OPENED") overrideMarket(market, { status: "SUSPENDED" });
    return;
  }
  const fingerprints = fingerprintsOf(match);
  const isNewSeries =
    fingerprints.series !== course.fingerprints.series ||
    (fingerprints.pitches ?? 0) < (course.fingerprints.pitches ?? 0);
  const isNewPlay = isNewSeries || fingerprints.play !== course.fingerprints.play;
  course.fingerprints = fingerprints;
  if (isNewSeries) course.moment = { series: course.moment.series + 1, play: 1 };
  else if (isNewPlay) course.moment.play += 1;
  const isOver = ({ lasts }: MicroOffer) => (lasts === "play" ? isNewPlay : isNewSeries);
  if (isNewPlay || !course.open.size) replace(course, match, isOver);
}

onReset(() => {
  courses.clear();
  for (const match of matches) if (match.details.status === "LIVE") follow(match);
});

onMatchUpdate((match) => {
  if (match.details.status !== "NOTSTARTED") follow(match);
});
