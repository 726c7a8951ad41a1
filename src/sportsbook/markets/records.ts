import type {
  MarketGroupsSchema,
  MarketTypeSchema,
  OptionTypeSchema,
  PlayerSchema,
} from "../../foundation/answers/markets";
import type { Shaped } from "../../foundation/rest/shape";

/** The markets of one type: its lines, and those of both teams where it is about a team. */
export type SbkMarketGroup = NonNullable<Shaped<typeof MarketGroupsSchema>["data"]>[number];

/** A market as it was read. The market cache knows its newer state, and the newer odds. */
export type SbkMarket = NonNullable<SbkMarketGroup["markets"]>[number];
export type SbkPlayer = Shaped<typeof PlayerSchema>;
/** As much of a player as a market's name says. */
export type SbkPerson = Pick<SbkPlayer, "first_name" | "last_name">;

/** What is bet on: "POINT_OVER_UNDER" with a line of 44.5. */
export type SbkMarketType = Shaped<typeof MarketTypeSchema>;
export type SbkMarketParams = NonNullable<SbkMarketType["params"]>;

export type SbkOption = SbkMarket["options"][number];
export type SbkStatus = SbkOption["status"];

/** One outcome of a market: "HOME", "OVER". */
export type SbkOptionType = Shaped<typeof OptionTypeSchema>;
