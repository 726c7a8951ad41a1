import { type EventV2, eventUtils, isTeamEvent } from "../events/events";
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
  "eventId" | "teamId" | "player" | "projection" | "outcome" | "league" | "sport"
>;

/**
 * Converts an entry's picks for the slip, with the same lines. Each player also gets the current lines, if the event is in the list.
 */
export const mapPicksToBetSlipPick = (entryPicks: readonly EntryPick[], events: readonly EventV2[]): BetSlipPick[] =>
  entryPicks.map(({ eventId, teamId, player, projection, outcome, league, sport }) => {
    const event = events.find(({ id }) => id === eventId);
    const team = eventUtils.getTeamById(event, teamId);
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
