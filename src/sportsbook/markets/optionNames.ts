import { textForCode } from "../../foundation/texts/texts";
import type { SbkTeam } from "../../sports/sportsbook/events";
import { getTeamName, ordinalOf } from "./marketNames";
import type { SbkMarketType, SbkOptionType } from "./records";

export type OptionNameRequest = {
  optionType: SbkOptionType;
  marketType: SbkMarketType;
  homeTeam: SbkTeam;
  awayTeam: SbkTeam;
  sportName: string;
  /** Stands for a missing text: what the service itself calls the option. */
  fallback: string;
  /** The teams' names in place of their codes. */
  isDisplayFullName?: boolean;
};

/** A handicap as the side sees it: what the home team gives, the away team gets. */
function signedLine(line: number, side: string) {
  if (side !== "HOME" && side !== "AWAY") return undefined;
  const isGiven = line < 0 === (side === "HOME");
  return `${isGiven ? "-" : "+"}${Math.abs(line)}`;
}

function handicapName({ optionType, marketType, homeTeam, awayTeam, isDisplayFullName }: OptionNameRequest) {
  const line = optionType.params?.line ?? marketType.params?.line;
  if (line === undefined) return "";
  const shown = isDisplayFullName ? "name" : "short_code";
  return textForCode(`sbk_options:${optionType.code}_HANDICAP`, {
    line: signedLine(line, optionType.code),
    homeTeam: homeTeam[shown],
    awayTeam: awayTeam[shown],
    defaultValue: "",
  });
}

/** What these sports are called in the texts about their periods. */
const shortSports: Record<string, string> = { "American Football": "FOOTBALL", "Ice Hockey": "HOCKEY" };

const periodName = (sportName: string, period: number) =>
  textForCode(`sbk_options:HIGHEST_SCORING_PERIOD_${shortSports[sportName] ?? sportName.toUpperCase()}`, {
    period_ordinal: ordinalOf(period),
    defaultValue: "",
  });

function plainName({ optionType, marketType, homeTeam, awayTeam, sportName, isDisplayFullName }: OptionNameRequest) {
  const params = { ...marketType.params, ...optionType.params };
  const { line, UPPER_BOUND, LOWER_BOUND, TEAM } = params;
  if (optionType.code === "HIGHEST_SCORING_PERIOD" && params.period) return periodName(sportName, params.period);

  const hasEqualBounds = UPPER_BOUND !== undefined && UPPER_BOUND === LOWER_BOUND;
  const key = hasEqualBounds ? `${optionType.code}_EQUAL` : optionType.code;
  const group = /^PLAYER_.*_MILESTONE$/.test(marketType.code) ? "player_milestone" : marketType.code;
  const shown = isDisplayFullName ? getTeamName : ({ short_code }: SbkTeam) => short_code;
  const name = textForCode([`sbk_options:${group}.${key}`, `sbk_options:${key}`], {
    ...params,
    // "More than 44.5" reads "45 or more".
    line: line === undefined ? undefined : Math.ceil(Math.abs(line)),
    PERIOD_X_ORDINAL: ordinalOf(params.PERIOD_X),
    HALF_X_ORDINAL: ordinalOf(params.HALF_X),
    team: TEAM === undefined ? undefined : [homeTeam, awayTeam][TEAM]?.short_code,
    homeTeam: shown(homeTeam),
    awayTeam: shown(awayTeam),
    fallback: key,
    context: params.selections,
    defaultValue: "",
  });
  return name === key ? "" : name;
}

/** "LAL +3.5", "45 or more". */
export function useOptionName(request: OptionNameRequest) {
  const isHandicap = request.marketType.code.includes("HANDICAP");
  return (isHandicap ? handicapName(request) : plainName(request)) || request.fallback;
}
