import { anEvent, aPlayer, aTeam } from "../../../local-backend/world/picks/records.ts";
import type { Player } from "./events";
import { type LobbyPlayer, mapPlayers } from "./players";

/** A player in the form that lists of players use, by default from a basketball team. */
export const aLobbyPlayer = (changes: Partial<Player> = {}, game = anEvent("TeamVersusEvent")) =>
  mapPlayers(aTeam({ players: [aPlayer(changes)] }), game)[0] as LobbyPlayer;
