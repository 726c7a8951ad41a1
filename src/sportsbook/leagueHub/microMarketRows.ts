import type { SbkEvent } from "../../sports/sportsbook/events";
import type { SbkMarket, SbkMarketGroup, SbkMarketType } from "../markets/records";

export type MicroMarketChip = {
  id: string;
  marketType: SbkMarketType;
  /** The team, if the market is about one. */
  side?: "Home" | "Away";
};

export type MicroMarketRow = { event: SbkEvent; market: SbkMarket };

const getChipId = ({ code }: SbkMarketType, side?: string) => (side ? `${code}-${side}` : code);

function getChips(marketType: SbkMarketType): MicroMarketChip[] {
  if (!marketType.params?.team_id) return [{ id: marketType.code, marketType }];
  return (["Home", "Away"] as const).map((side) => ({ id: getChipId(marketType, side), marketType, side }));
}

/** Returns a chip for each kind of micro market in a league, and the games for each chip. */
export function groupMicroMarkets(events: readonly SbkEvent[], groups: readonly SbkMarketGroup[]) {
  const markets = groups.flatMap(({ markets = [] }) => markets);
  const types = new Map<string, SbkMarketType>();
  for (const { market_type } of markets) if (!types.has(market_type.code)) types.set(market_type.code, market_type);

  const eventsById = new Map(events.map((event) => [event.id, event]));
  const chosen = new Map<string, SbkMarket>();
  for (const market of markets) {
    const event = eventsById.get(market.event_id);
    const teamId = market.market_type.params?.team_id;
    const side = teamId && (teamId === event?.home_team.id ? "Home" : "Away");
    const key = `${market.event_id}-${getChipId(market.market_type, side)}`;
    const previous = chosen.get(key);
    if (!previous || (!previous.published && market.published)) chosen.set(key, market);
  }

  const chipItems = [...types.values()].flatMap(getChips);
  const getRows = ({ id }: MicroMarketChip) =>
    events.flatMap((event): MicroMarketRow[] => {
      const market = chosen.get(`${event.id}-${id}`);
      return market ? [{ event, market }] : [];
    });
  return { chipItems, data: new Map(chipItems.map((chip) => [chip.id, getRows(chip)])) };
}
