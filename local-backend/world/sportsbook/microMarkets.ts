import { createNews } from "../../core/news.ts";
import { onReset } from "../../core/onReset.ts";
import { rosterOf } from "../picks/players.ts";
import { type Match, type MatchDetails, matches, onMatchUpdate, type SportName } from "../sports/matches.ts";
import { closeMarket, type Market, openMicroMarket, steerMarket } from "./markets.ts";
import type { Offer } from "./offer.ts";
import { settle } from "./results.ts";

/** Where a game stands: in its so many-th drive, at its so many-th play. */
type Moment = { stretch: number; play: number };

/** An offer for as long as one play lasts, or a whole stretch of them. */
type MicroOffer = Offer & { lasts: keyof Moment };

const answers = [{ code: "YES" }, { code: "NO" }];
const oneOf = (...codes: string[]) => ({
  outcomes: codes.map((code) => ({ code })),
  chances: () => codes.map((_, index) => (index + 1) / ((codes.length * (codes.length + 1)) / 2)),
});
const rarely = { outcomes: answers, chances: () => [0.24, 0.76] };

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
  Baseball(match, { stretch, play }) {
    const params = { plate_appearance: stretch, ...batterAndPitcher(match, stretch) };
    const appearance = { category: "plate_appearance", layout: "split_standard", lasts: "stretch", params } as const;
    return [
      {
        category: "pitch_by_pitch",
        code: "PITCH_RESULT",
        layout: "split_standard",
        lasts: "play",
        params: { ...params, pitch_index: play },
        ...oneOf("IN_PLAY", "FOUL", "STRIKE", "BALL"),
      },
      { ...appearance, code: "PLATE_APPEARANCE_RESULT_ON_BASE", ...rarely },
      {
        ...appearance,
        code: "PLATE_APPEARANCE_RESULT_EXACT",
        ...oneOf("HOME_RUN", "DOUBLE_OR_TRIPLE", "WALK", "SINGLE", "STRIKEOUT", "IN_PLAY_OUT"),
      },
    ];
  },
  "American Football"({ home, away }, { stretch: drive_index, play }) {
    const next = { category: "play_by_play", layout: "split_standard", lasts: "play" } as const;
    return [
      { ...next, code: "NEXT_PLAY_IS_FIRST_DOWN", params: { drive_index, play }, ...rarely },
      { ...next, code: "NEXT_PLAY_OFFENSIVE_TOUCHDOWN", params: { drive_index, play }, ...rarely },
      ...[away, home].map(
        ({ id }): MicroOffer => ({
          category: "drive",
          code: "TEAM_NEXT_DRIVE_OUTCOME",
          layout: "split_standard",
          lasts: "stretch",
          params: { drive_index: drive_index + 1, team_id: id },
          ...oneOf("ANY_TURNOVER", "FIELD_GOAL", "TOUCHDOWN", "PUNT"),
        }),
      ),
    ];
  },
  Basketball({ home, away, details: { home_score, away_score } }) {
    const next = { category: "play_by_play", layout: "split_standard", lasts: "stretch" } as const;
    const params = { home_score_at_creation: home_score, away_score_at_creation: away_score };
    return [
      { ...next, code: "TEAM_TO_SCORE_NEXT_FIELD_GOAL", params, ...oneOf("HOME", "AWAY") },
      ...[away, home].map(
        ({ id }): MicroOffer => ({
          ...next,
          code: "TEAM_NEXT_FIELD_GOAL_TYPE",
          params: { team_id: id, team_score_at_creation: id === home.id ? home_score : away_score },
          ...oneOf("THREE_POINTER", "TWO_POINTER"),
        }),
      ),
    ];
  },
  "Ice Hockey": ({ details: { home_score, away_score } }) => [
    {
      category: "play_by_play",
      code: "TEAM_NEXT_TO_SCORE",
      layout: "three_split_standard",
      lasts: "stretch",
      params: { score_index: home_score + away_score + 1 },
      ...oneOf("NEITHER", "HOME", "AWAY"),
    },
  ],
};

/** What changes with each play, and what with each stretch. */
function signsOf({ sport, details }: Match) {
  const { home_score, away_score, sport_specific } = details;
  const score = `${home_score}-${away_score}`;
  const { ball_possession, down, yardline, match_hits, pitch_count } = sport_specific as Record<string, object>;
  if (sport === "American Football") return { stretch: String(ball_possession), play: `${down} ${yardline}` };
  if (sport !== "Baseball") return { stretch: score, play: score };
  const { balls = 0, strikes = 0 } = (pitch_count ?? {}) as { balls?: number; strikes?: number };
  return {
    stretch: JSON.stringify([score, match_hits, inningOf(details)]),
    play: `${balls}-${strikes}`,
    pitches: balls + strikes,
  };
}

const isInPlay = ({ sport, details }: Match) =>
  details.status === "LIVE" &&
  (sport === "Baseball"
    ? /TOP|BOTTOM/.test(inningOf(details)?.status ?? "")
    : !/HALF_TIME|BEFORE|COMPLETED|POST|PRE/.test(details.period_name));

type Course = { moment: Moment; signs: ReturnType<typeof signsOf>; open: Map<string, Market> };
const courses = new Map<Match, Course>();

const newMarkets = createNews<[market: Market]>();
/** Hears of each market that takes the place of the one before. */
export const onNewMarket = newMarkets.follow;

const placeOf = ({ code, params }: Offer) => `${code} ${params?.team_id}`;

function replace(course: Course, match: Match, isOver: (offer: MicroOffer) => boolean) {
  for (const offer of offers[match.sport](match, course.moment)) {
    const before = course.open.get(placeOf(offer));
    if (before && !isOver(offer)) continue;
    if (before) {
      closeMarket(before);
      settle(({ market }) => market === before);
    }
    const market = openMicroMarket(match, offer);
    course.open.set(placeOf(offer), market);
    newMarkets.tell(market);
  }
}

function follow(match: Match) {
  const course = courses.get(match) ?? { moment: { stretch: 1, play: 1 }, signs: signsOf(match), open: new Map() };
  courses.set(match, course);
  if (!isInPlay(match)) {
    for (const market of course.open.values())
      if (market.status === "OPENED") steerMarket(market, { status: "SUSPENDED" });
    return;
  }
  const signs = signsOf(match);
  const isNewStretch = signs.stretch !== course.signs.stretch || (signs.pitches ?? 0) < (course.signs.pitches ?? 0);
  const isNewPlay = isNewStretch || signs.play !== course.signs.play;
  course.signs = signs;
  if (isNewStretch) course.moment = { stretch: course.moment.stretch + 1, play: 1 };
  else if (isNewPlay) course.moment.play += 1;
  const isOver = ({ lasts }: MicroOffer) => (lasts === "play" ? isNewPlay : isNewStretch);
  if (isNewPlay || !course.open.size) replace(course, match, isOver);
}

onReset(() => {
  courses.clear();
  for (const match of matches) if (match.details.status === "LIVE") follow(match);
});

onMatchUpdate((match) => {
  if (match.details.status !== "NOTSTARTED") follow(match);
});
