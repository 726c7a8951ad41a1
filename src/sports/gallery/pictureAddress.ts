import { URLS } from "../../foundation/config/urls";

/** Pictures of the local back end. */
export const pictureAddress = (path: string) => `${URLS.KIVO_CDN_URL.replace(/cdn$/, "pictures")}/${path}`;

export const photoAddress = (player: number) => pictureAddress(`players/${player}.svg`);
export const logoAddress = (team: string) => pictureAddress(`teams/${team}.svg`);
