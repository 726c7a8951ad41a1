import type { Currency, GameMode, Outcome } from "../../foundation/graphql/enumerations";
import type { Projection, Team } from "../events/events";
import type { LobbyPlayer } from "../events/players";
import type { EntryValidationResultFragment, PickInfoFragment } from "../graphql/documents";

/** More or Less on a player's line. A player can play twice a day, so a pick is identified by player and event. */
export type BetSlipPick = {
  eventId: string;
  player: LobbyPlayer;
  projection: Projection;
  outcome: Outcome;
  /** Set only on picks that come from an entry. */
  team?: Team;
};

export type PickId = { eventId: string; player: { id: string } };

export const isSamePick = (one: PickId, other: PickId) =>
  one.eventId === other.eventId && one.player.id === other.player.id;

/** Identifies a lineup. A line that only moves doesn't change the key. */
export const getLineupKey = (picks: readonly BetSlipPick[]) =>
  picks
    .map(({ eventId, player, outcome, projection: { name, type } }) => [eventId, player.id, outcome, name, type].join())
    .join("\n");

/** An entry's pick with the team details that its player's picture needs. */
export type EntryPickWithTeam = Pick<
  PickInfoFragment,
  "__typename" | "league" | "player" | "projection" | "outcome"
> & {
  teamColor?: string | null;
  teamIcon?: string | null;
};

export const isBetslipPick = (pick: BetSlipPick | EntryPickWithTeam): pick is BetSlipPick => !("__typename" in pick);

/** The stake in one game mode. Without an amount the mode isn't selected. */
export type GameModeStake = { currency: Currency; amount?: number };

/** In order of precedence. */
export const gameModes: readonly GameMode[] = ["DYNAMIC", "PERFECT"];

export const getSelectedGameModes = (plays: Record<GameMode, GameModeStake>) =>
  gameModes.filter((mode) => plays[mode].amount);

/** The service's validation of a lineup under one entry rule. */
export type EntryValidationResult = Omit<EntryValidationResultFragment, "__typename">;

/** Whether the game mode's amount can be played, and up to which amount. */
export type AmountValidation = { validEntry: boolean; errorMessage?: string; maxAllowedEntryAmount: number };

type ValidationPair = { betValidation?: EntryValidationResult; amountValidation: AmountValidation };

/** "DEFAULT" is a copy of "PERFECT". It is only stored with the slip: the app reads the game modes. */
export type ValidationData = Record<GameMode, ValidationPair> & { DEFAULT?: ValidationPair };

/** The entry that the lineup was copied from. `linkId` identifies the shared link, if the user came through one. */
export type Refferer = { entryId: string; linkId?: string };
