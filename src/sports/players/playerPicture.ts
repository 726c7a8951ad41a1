import { URLS } from "../../foundation/config/urls";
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

/** Whether a player's picture shows nobody: the service has a drawing for players without a photo. */
export const isPlayerImgPlaceholder = (url: string | null | undefined) => !url || url.includes("/0.png");

/** The address of a copy that the picture service makes at the width that cards need. */
export const addResizeParamToURL = (url: string) => `${URLS.KIVO_CDN_URL}/image/width=128/${url}`;
