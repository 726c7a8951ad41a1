import { ordinal } from "../../foundation/formatting/numbers";
import { hasText, textForCode } from "../../foundation/texts/texts";
import { getSportKey } from "../../sports/live/periods";
import { formatPlayerName } from "../../sports/players/formatPlayerName";
import type { SbkEvent, SbkTeam } from "../../sports/sportsbook/events";
import type { SbkMarketType, SbkPerson } from "./records";

type Teams = Pick<SbkEvent, "home_team" | "away_team">;

export const getTeam = (teamId: string | undefined, { home_team, away_team }: Teams) =>
  [home_team, away_team].find(({ id }) => id === teamId);

/** "Kings", or what else there is. */
export const getTeamName = ({ alias, name, short_code }: SbkTeam) => alias || name || short_code;

const nameOf = (player?: { first_name: string; last_name: string }) =>
  player && formatPlayerName({ firstName: player.first_name, lastName: player.last_name });

/** "1st", unless there is nothing to count. */
export const ordinalOf = (place?: number) => (place ? ordinal(place) : undefined);

/** Leaves out what there is no value for. */
const given = (values: Record<string, string | undefined>) =>
  Object.fromEntries(Object.entries(values).filter(([, value]) => value !== undefined));

/** The values for the text that tells which moment of the game a micro-market is about. */
export function getMicroMarketDescriptionParams({ params = {} }: SbkMarketType): Record<string, unknown> {
  return {
    ...params,
    ...given({
      plate_appearance_ordinal: ordinalOf(params.plate_appearance),
      score_index_ordinal: ordinalOf(params.score_index),
      pitch_index_ordinal: ordinalOf(params.pitch_index),
      drive_index_ordinal: ordinalOf(params.drive_index),
      play_ordinal: ordinalOf(params.play),
      batter_player_name: nameOf(params.batter_player),
      pitcher_player_name: nameOf(params.pitcher_player),
    }),
  };
}

/** Basketball's texts write "2Q" by themselves. */
const sportsWithOrdinalPeriods = ["baseball", "ice_hockey", "american_football"];

export type MarketNameRequest = {
  sportName: string;
  marketType: SbkMarketType;
  /** Stands for a missing text: what the service itself calls the market. */
  fallback: string;
  event?: Teams;
  player?: SbkPerson;
  /** What follows the name. The first of these that there is something for counts. */
  appendPlayerName?: boolean;
  appendTeamName?: boolean;
  appendMicroMarketDescription?: boolean;
  /** "Home" or "Away", in place of the team's code. */
  replaceTeamBySide?: string;
  isExtendedName?: boolean;
};

function suffixOf(request: MarketNameRequest) {
  const { marketType, event, player } = request;
  if (request.appendPlayerName && player) return `: ${nameOf(player)}`;
  const team = event && getTeam(marketType.params?.team_id, event);
  if (request.appendTeamName && team) return `: ${team.name}`;
  if (!request.appendMicroMarketDescription) return "";
  const description = textForCode(`sbk_micro_markets:${getSportKey({ name: request.sportName })}.${marketType.code}`, {
    ...getMicroMarketDescriptionParams(marketType),
    defaultValue: "",
  });
  return description && ` • ${description}`;
}

/** "Winner - 2Q", "Points: L. James". */
export function useMarketName(request: MarketNameRequest) {
  const { sportName, marketType, event, replaceTeamBySide } = request;
  const { code, params = {} } = marketType;
  const sport = getSportKey({ name: sportName }) ?? "";
  const values = {
    ...params,
    ...given({
      period_ordinal: sportsWithOrdinalPeriods.includes(sport) ? ordinalOf(params.period) : undefined,
      possession_ordinal: ordinalOf(params.possession),
      score_index_ordinal: ordinalOf(params.score_index),
      team: replaceTeamBySide ?? (event && getTeam(params.team_id, event)?.short_code),
    }),
    context: params.selections,
    defaultValue: "",
  };
  const isExtended = request.isExtendedName && hasText(`sbk_markets_extended:${sport}.${code}`);
  const name = isExtended
    ? textForCode(`sbk_markets_extended:${sport}.${code}`, values)
    : textForCode(`sbk_markets:${sport}.${code}`, values);
  return name ? name + suffixOf(request) : request.fallback;
}
