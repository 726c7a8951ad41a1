import { describeEvent } from "../../local-backend/services/sportsbook/catalogue.ts";
import { matches } from "../../local-backend/world/sports/matches.ts";
import { type Market, marketsOf } from "../../local-backend/world/sportsbook/markets.ts";

/** Returns open markets of upcoming games. `countsPerGame: [1, 2]` returns one of the first game and two of the second. */
export const pickMarkets = ({ countsPerGame }: { countsPerGame: number[] }): Market[] =>
  matches
    .filter(({ details }) => details.status === "NOTSTARTED")
    .slice(0, countsPerGame.length)
    .flatMap((match, index) => {
      const openMarkets = marketsOf(match).filter(({ status, published }) => status === "OPENED" && published);
      return openMarkets.slice(0, countsPerGame[index]);
    });

/**
 * Returns the storage of a phone whose slip contains the first option of each market. An earlier version of the app has stored it, so
 * the app converts it when it starts.
 */
export function createSlipStorage(markets: readonly Market[]) {
  const byId = <Item extends { id: string }>(records: Item[]) =>
    Object.fromEntries(records.map((record) => [record.id, record]));
  const selections = markets.flatMap(({ options: [option], ...market }) => (option ? [{ option, market }] : []));
  const eventIds = [...new Set(markets.map(({ event_id }) => event_id))];
  const events = matches.filter(({ id }) => eventIds.includes(id));
  const state = {
    selections: byId(
      selections.map(({ option: { id }, market }) => ({
        id,
        optionId: id,
        marketId: market.id,
        eventId: market.event_id,
        isComboEnabled: true,
      })),
    ),
    selectionOrder: selections.map(({ option }) => option.id),
    eventOrder: eventIds,
    options: byId(
      selections.map(({ option, market }) => ({
        id: option.id,
        description: option.description,
        odds: option.odds,
        originalOdds: option.odds,
        status: option.status,
        marketId: market.id,
        optionType: option.option_type,
      })),
    ),
    markets: byId(
      selections.map(({ market }) => ({
        id: market.id,
        description: market.description,
        eventId: market.event_id,
        marketType: market.market_type,
        isMicroMarket: market.is_micro_market,
        published: market.published,
      })),
    ),
    events: byId(events.map((match) => describeEvent(match, new URL("http://localhost")))),
  };
  const formerVersion = 9;
  return { "sbk-betslip-storage": JSON.stringify({ version: formerVersion, state }) };
}
