import type { League } from "../../foundation/graphql/enumerations";

/** What a player's picture shows: himself, and his team at its foot. */
export type PlayerPicture = {
  playerImageUrl?: string | null;
  teamImageUrl?: string | null;
  teamColor?: string | null;
  teamSecondaryColor?: string | null;
  /** Shown in place of the team's logo. */
  arcText?: string | null;
  /** Shown in place of the photo. */
  playerNumber?: number | null;
  league?: League | null;
};
