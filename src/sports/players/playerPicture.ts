import { URLS } from "../../foundation/config/urls";
import type { League } from "../../foundation/graphql/enumerations";

/** What a player's card shows. */
export type PlayerPicture = {
  playerImageUrl?: string | null;
  teamImageUrl?: string | null;
  teamColor?: string | null;
  teamSecondaryColor?: string | null;
  /** Replaces the team's logo. */
  arcText?: string | null;
  /** A college player's number, which replaces the photo. Null in other leagues. */
  playerNumber?: number | null;
  league?: League | null;
};

/** Returns whether the URL is missing, or that of the service's placeholder for players without a photo. */
export const isPlayerImgPlaceholder = (url: string | null | undefined) => !url || url.includes("/0.png");

/** Returns the URL of a copy that the picture service scales down for cards. */
export const addResizeParamToURL = (url: string) => `${URLS.KIVO_CDN_URL}/image/width=128/${url}`;
