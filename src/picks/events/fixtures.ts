import { anEvent, aPlayer, aTeam } from "../../../local-backend/world/picks/records.ts";
import type { Player } from "./events";
import { type LobbyPlayer, mapPlayers } from "./players";

/** A player of a basketball team, unless the game is another, as lists of players hold one. */
export const aLobbyPlayer = (changes: Partial<Player> = {}, game = anEvent("TeamVersusEvent")) =>
  mapPlayers(aTeam({ players: [aPlayer(changes)] }), game)[0] as LobbyPlayer;
