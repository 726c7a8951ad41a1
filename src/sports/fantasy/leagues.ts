import { League } from "../../foundation/graphql/enumerations";

type Nullish = null | undefined;

export const isUFC = (league: string | Nullish) => league === League.Ufc;
export const isPGA = (league: string | Nullish) => league === League.Pga;
export const nflFullSeason = (league: string | Nullish) => league === League.NflFullSeason;
export const isCollegeSport = (league: string | Nullish) => league === League.Cfb || league === League.Cbb;
