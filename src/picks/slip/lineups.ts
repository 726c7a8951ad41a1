import { type EventV2, eventUtils, isTeamEvent, type Team } from "../events/events";
import type { PickInfoFragment, PickInput } from "../graphql/documents";
import { type BetSlipPick, isSamePick } from "./picks";

/** Converts picks to the service's format, for validating and placing. */
export const mapPicksToApiData = (picks: readonly BetSlipPick[]): PickInput[] =>
  picks.map(({ eventId, player, projection, outcome }) => {
    const { marketId, name, value, isLive, type, nonRegularPercentage, nonRegularValue, allowedOptions } = projection;
    const option = allowedOptions?.find((allowed) => allowed.outcome === outcome);
    return {
      eventId,
      marketId,
      projection: {
        name,
        value,
        isLive,
        option: option && { marketOptionId: option.marketOptionId, outcome: option.outcome },
        type,
        nonRegularPercentage,
        nonRegularValue,
      },
      league: player.league,
      outcome,
      sport: player.sport,
      teamId: player.team?.id,
      projectionName: name,
      projectionValue: value,
      playerId: player.id,
    };
  });

/** The fields that the slip needs of a placed, shared or prebuilt entry's pick. */
type EntryPick = Pick<
  PickInfoFragment,
  "eventId" | "teamId" | "teamName" | "player" | "projection" | "outcome" | "league" | "sport"
> & { teamColor?: string | null; secondaryTeamColor?: string | null };

/** Returns what an entry's pick says about its team. Only the event has the logos. */
function describeTeam(pick: EntryPick): Team | undefined {
  const { teamId, teamName, teamColor = null, secondaryTeamColor = null, league, sport } = pick;
  if (!teamId) return undefined;
  return {
    __typename: "Team",
    id: teamId,
    name: teamName ?? "",
    league,
    sport,
    color: teamColor,
    secondaryColor: secondaryTeamColor,
    icon: null,
    largeIcon: null,
  };
}

/**
 * Converts an entry's picks for the slip, with the same lines. Each player also gets the current lines, if the event is in the list.
 * Without the event, which may still be loading, the player's team lacks its logos.
 */
export const mapPicksToBetSlipPick = (entryPicks: readonly EntryPick[], events: readonly EventV2[]): BetSlipPick[] =>
  entryPicks.map((pick) => {
    const { eventId, teamId, player, projection, outcome, league, sport } = pick;
    const event = events.find(({ id }) => id === eventId);
    const team = eventUtils.getTeamById(event, teamId) ?? describeTeam(pick);
    const players = isTeamEvent(event) ? team?.players : eventUtils.getAllPlayers(event);
    const projections = players?.find(({ id }) => id === player.id)?.projections ?? [];
    return { eventId, player: { ...player, team, sport, league, projections }, projection, outcome, team };
  });

type LineupPick = Pick<EntryPick, "eventId" | "outcome"> & {
  player: Pick<EntryPick["player"], "id">;
  projection: Pick<EntryPick["projection"], "type">;
};

/** Whether the slip holds every pick of a prebuilt lineup. */
export const isPrebuiltLineupInBetslip = (betslip: readonly LineupPick[], lineup: readonly LineupPick[]) =>
  lineup.every((wanted) =>
    betslip.some(
      (existing) =>
        isSamePick(existing, wanted) &&
        existing.projection.type === wanted.projection.type &&
        existing.outcome === wanted.outcome,
    ),
  );
