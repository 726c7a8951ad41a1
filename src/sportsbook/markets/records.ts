import type {
  MarketGroupsSchema,
  MarketTypeSchema,
  OptionTypeSchema,
  PlayerSchema,
} from "../../foundation/answers/markets";
import type { Shaped } from "../../foundation/rest/shape";

/** All markets of one type, for example one for each line or team. */
export type SbkMarketGroup = NonNullable<Shaped<typeof MarketGroupsSchema>["data"]>[number];

/** A market as it was fetched. The market cache has its live state and odds. */
export type SbkMarket = NonNullable<SbkMarketGroup["markets"]>[number];
export type SbkPlayer = Shaped<typeof PlayerSchema>;
export type SbkPerson = Pick<SbkPlayer, "first_name" | "last_name">;

/** For example "POINT_OVER_UNDER" with a line of 44.5. */
export type SbkMarketType = Shaped<typeof MarketTypeSchema>;
export type SbkMarketParams = NonNullable<SbkMarketType["params"]>;

export type SbkOption = SbkMarket["options"][number];
export type SbkStatus = SbkOption["status"];

/** For example "HOME" or "OVER". */
export type SbkOptionType = Shaped<typeof OptionTypeSchema>;

/** Returns the same id for all lines of a market, so it stays when another line becomes the main one. */
export const marketTypeId = ({ code, params }: SbkMarketType) => JSON.stringify([code, { ...params, line: undefined }]);
