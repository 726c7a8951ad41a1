import type { Currency, GameMode, Outcome } from "../../foundation/graphql/enumerations";
import type { Projection, Team } from "../events/events";
import type { LobbyPlayer } from "../events/players";
import type { EntryValidationResultFragment, PickInfoFragment } from "../graphql/documents";

/** One More or Less. A player may play twice a day, so his id alone doesn't tell a pick: the event's belongs to it. */
export type BetSlipPick = {
  eventId: string;
  player: LobbyPlayer;
  projection: Projection;
  outcome: Outcome;
  /** Only of picks that come from an entry. */
  team?: Team;
};

/** What tells a pick from all others. */
export type PickId = { eventId: string; player: { id: string } };

export const isSamePick = (one: PickId, other: PickId) =>
  one.eventId === other.eventId && one.player.id === other.player.id;

/** All that the service judges a lineup by. A line that only moves leaves it the same. */
export const nameLineup = (picks: readonly BetSlipPick[]) =>
  picks
    .map(({ eventId, player, outcome, projection: { name, type } }) => [eventId, player.id, outcome, name, type].join())
    .join("\n");

/** A pick of an entry, with what its player's picture needs. */
export type EntryPickWithTeam = Pick<
  PickInfoFragment,
  "__typename" | "league" | "player" | "projection" | "outcome"
> & {
  teamColor?: string | null;
  teamIcon?: string | null;
};

export const isBetslipPick = (pick: BetSlipPick | EntryPickWithTeam): pick is BetSlipPick => !("__typename" in pick);

/** What is put on one game mode. Without an amount the mode isn't selected. */
export type Play = { currency: Currency; amount?: number };

/** In the order in which they are active when both have an amount. */
export const gameModes: readonly GameMode[] = ["DYNAMIC", "PERFECT"];

export const getSelectedGameModes = (plays: Record<GameMode, Play>) => gameModes.filter((mode) => plays[mode].amount);

/** What the service says of a lineup under one entry rule. */
export type EntryValidationResult = Omit<EntryValidationResultFragment, "__typename">;

export type AmountValidation = { validEntry: boolean; errorMessage?: string; maxAllowedEntryAmount: number };

type ValidationPair = { betValidation?: EntryValidationResult; amountValidation: AmountValidation };

/** "DEFAULT" is there after the first validation, and the same as "PERFECT". */
export type ValidationData = Record<GameMode, ValidationPair> & { DEFAULT?: ValidationPair };

/** The entry that a whole lineup was taken from, `linkId` where that was by a shared link. */
export type Refferer = { entryId: string; linkId?: string };
