import { League } from "../../foundation/graphql/enumerations";

type Missing = null | undefined;

export const isUFC = (league: string | Missing) => league === League.Ufc;
export const isPGA = (league: string | Missing) => league === League.Pga;
export const nflFullSeason = (league: string | Missing) => league === League.NflFullSeason;
export const isCollegeSport = (league: string | Missing) => league === League.Cfb || league === League.Cbb;
