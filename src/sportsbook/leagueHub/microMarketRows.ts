import type { SbkEvent } from "../../sports/sportsbook/events";
import type { SbkMarket, SbkMarketGroup, SbkMarketType } from "../markets/records";

/** A filter for one type of micro market, which is a market about a game's next play or pitch. */
export type MicroMarketChip = {
  id: string;
  marketType: SbkMarketType;
  /** Set if the market is about one team. */
  side?: "Home" | "Away";
};

export type MicroMarketRow = { event: SbkEvent; market: SbkMarket };

const getChipId = ({ code }: SbkMarketType, side?: string) => (side ? `${code}-${side}` : code);

function getChips(marketType: SbkMarketType): MicroMarketChip[] {
  if (!marketType.params?.team_id) return [{ id: marketType.code, marketType }];
  return (["Home", "Away"] as const).map((side) => ({ id: getChipId(marketType, side), marketType, side }));
}

/** Returns a chip for each type of micro market in a league, and the rows for each chip, by its id. */
export function getChipsAndRows(events: readonly SbkEvent[], marketGroups: readonly SbkMarketGroup[]) {
  const markets = marketGroups.flatMap(({ markets = [] }) => markets);
  const typesByCode = new Map<string, SbkMarketType>();
  for (const { market_type: type } of markets) if (!typesByCode.has(type.code)) typesByCode.set(type.code, type);

  const eventsById = new Map(events.map((event) => [event.id, event]));
  // One market for each event and chip: the first that is offered, otherwise the first of all.
  const chosenMarkets = new Map<string, SbkMarket>();
  for (const market of markets) {
    const event = eventsById.get(market.event_id);
    const teamId = market.market_type.params?.team_id;
    const side = teamId && (teamId === event?.home_team.id ? "Home" : "Away");
    const key = `${market.event_id}-${getChipId(market.market_type, side)}`;
    const previous = chosenMarkets.get(key);
    if (!previous || (!previous.published && market.published)) chosenMarkets.set(key, market);
  }

  const chipItems = [...typesByCode.values()].flatMap(getChips);
  const getRows = ({ id }: MicroMarketChip) =>
    events.flatMap((event): MicroMarketRow[] => {
      const market = chosenMarkets.get(`${event.id}-${id}`);
      return market ? [{ event, market }] : [];
    });
  return { chipItems, rowsByChip: new Map(chipItems.map((chip) => [chip.id, getRows(chip)])) };
}
