import type {
  MarketGroupsSchema,
  MarketTypeSchema,
  OptionTypeSchema,
  PlayerSchema,
} from "../../foundation/responses/markets";
import type { Infer } from "../../foundation/rest/schema";

/** All markets of one type, for example one for each line or team. A category of markets, which fills a tab, consists of such groups. */
export type SbkMarketGroup = NonNullable<Infer<typeof MarketGroupsSchema>["data"]>[number];

/** A market as it was fetched. The market cache has its live state and odds. */
export type SbkMarket = NonNullable<SbkMarketGroup["markets"]>[number];
export type SbkPlayer = Infer<typeof PlayerSchema>;
export type SbkPerson = Pick<SbkPlayer, "first_name" | "last_name">;

/** For example "POINT_OVER_UNDER" with a line of 44.5. */
export type SbkMarketType = Infer<typeof MarketTypeSchema>;
export type SbkMarketParams = NonNullable<SbkMarketType["params"]>;

export type SbkOption = SbkMarket["options"][number];
export type SbkStatus = SbkOption["status"];

/** For example "HOME" or "OVER". */
export type SbkOptionType = Infer<typeof OptionTypeSchema>;

/** Returns the same id for all lines of a market, so it stays when another line becomes the main one. */
export const getMarketTypeId = ({ code, params }: SbkMarketType) =>
  JSON.stringify([code, { ...params, line: undefined }]);
