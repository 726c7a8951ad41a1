import { leagues, usualOf } from "../picks/leagues.ts";
import { rosterOf } from "../picks/players.ts";
import { seededRandom } from "../random.ts";
import type { Match } from "../sports/matches.ts";
import type { LeagueName, Team } from "../sports/teams.ts";
import type { Offer, Player } from "./offer.ts";

type Kind = {
  code: string;
  /** The statistic of the fantasy service that tells what is usual. Players of positions without it aren't offered. */
  statistic: string;
  /** What reaching a round number is called. */
  milestone?: "milestone" | "milestone_yards";
  /** Yes or no, in one row; a single option where the service sells no "no". */
  asks?: ("YES" | "NO")[];
};

const kinds: Record<LeagueName, Kind[]> = {
  NBA: [
    { code: "PLAYER_POINT_OVER_UNDER", statistic: "POINTS" },
    { code: "PLAYER_REBOUND_OVER_UNDER", statistic: "REBOUNDS" },
    { code: "PLAYER_ASSIST_OVER_UNDER", statistic: "ASSISTS" },
    { code: "PLAYER_POINTS_MILESTONE", statistic: "POINTS", milestone: "milestone" },
    { code: "PLAYER_DOUBLE_DOUBLE", statistic: "REBOUNDS", asks: ["YES", "NO"] },
  ],
  NFL: [
    { code: "PLAYER_PASSING_YARDS_OVER_UNDER", statistic: "PASSING_YARDS" },
    { code: "PLAYER_RUSHING_YARDS_OVER_UNDER", statistic: "RUSHING_YARDS" },
    { code: "PLAYER_RECEIVING_YARDS_OVER_UNDER", statistic: "RECEIVING_YARDS" },
    { code: "PLAYER_PASSING_YARDS_MILESTONE", statistic: "PASSING_YARDS", milestone: "milestone_yards" },
    { code: "PLAYER_ANYTIME_TOUCHDOWN_SCORER", statistic: "RECEIVING_YARDS", asks: ["YES"] },
  ],
  MLB: [
    { code: "PLAYER_STRIKEOUT_OVER_UNDER", statistic: "STRIKEOUTS" },
    { code: "PLAYER_BASES_OVER_UNDER", statistic: "TOTAL_BASES" },
    { code: "PLAYER_HOME_RUN", statistic: "TOTAL_BASES", asks: ["YES", "NO"] },
  ],
  NHL: [
    { code: "PLAYER_POINT_OVER_UNDER", statistic: "POINTS" },
    { code: "PLAYER_ANYTIME_GOALSCORER", statistic: "SHOTS_ON_GOAL", asks: ["YES"] },
  ],
};

function offerOn(player: Player, usual: number, { code, milestone, asks }: Kind): Offer {
  const random = seededRandom(`${code} ${player.id}`);
  const chance = asks ? 0.1 + random() * 0.3 : 0.42 + random() * 0.16;
  const about = { category: "player_props", code, player } as const;
  const chances = () => [chance, 1 - chance];
  if (asks)
    return { ...about, layout: "player_prop_list", outcomes: asks.map((answer) => ({ code: answer })), chances };
  const expected = Math.floor(usual * (0.8 + random() * 0.5));
  const standard = { ...about, layout: "player_prop_standard", chances };
  if (!milestone) return { ...standard, line: expected + 0.5, outcomes: [{ code: "OVER" }, { code: "UNDER" }] };
  const step = usual > 100 ? 50 : 5;
  const params = { [milestone]: Math.ceil(expected / step) * step };
  return { ...standard, params, outcomes: [{ code: "YES" }, { code: "NO" }] };
}

const playersOf = (league: LeagueName, team: Team): Player[] =>
  rosterOf(league, team.id).map(({ id, firstName, lastName, position }) => ({
    id,
    first_name: firstName,
    last_name: lastName,
    position: position ?? "",
    team,
  }));

/** What the players of a match may do. */
export function playerOffers({ league: { name }, away, home }: Match): Offer[] {
  const players = [away, home].flatMap((team) => playersOf(name, team));
  return kinds[name].flatMap((kind) => {
    const statistic = leagues[name].statistics.find(({ key }) => key === kind.statistic);
    return players.flatMap((player) => {
      const usual = statistic && usualOf(statistic, player.position);
      return usual ? offerOn(player, usual, kind) : [];
    });
  });
}
